#pragma once

#include <map>
#include <mutex>

#include "runtime/content/Bundles.h"

namespace Pelzo {

/// Counts how often the window's pictures are decoded, for as long as it lives. Each should be once.
class Decodings : public Tracked {
 public:
  Decodings();
  ~Decodings();

  /// How many were decoded once more while their bundle was loaded all the time.
  int Repeated() const { return repeated; }

  /// For the decoder's threads.
  void Note(const void* file);

 private:
  void BundleAddedHandler(const Bundle& bundle);

  std::mutex mutex;
  /// By the address of the picture's bytes.
  std::map<const void*, int> counts;
  int repeated = 0;
};

}  // namespace Pelzo
