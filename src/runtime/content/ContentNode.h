#pragma once

#include <memory>
#include <string>
#include <vector>

#include "runtime/describe/ValueReader.h"

namespace Pelzo {

struct Origin;

/// A value of a content file with all that it encloses. A scalar stays text until a field says what it is.
struct ContentNode {
  using Form = ValueReader::Form;
  static constexpr std::size_t DeepestNesting = 200;

  static ContentNode Scalar(std::string key, std::string text);
  static ContentNode List(std::string key, std::vector<ContentNode> items = {});
  static ContentNode Map(std::string key, std::vector<ContentNode> entries = {});

  /// The form in which bundles hold it. Throws a `ContentError` for anything that `ToJson` did not write.
  static ContentNode FromJson(std::string_view json);
  std::string ToJson() const;

  /// The entry of a map.
  ContentNode* Find(std::string_view sought);
  /// Adds an entry to a map, in place of any with the same key.
  void Put(const ContentNode& entry);

  Form form = Form::Empty;
  std::string key;                    ///< Its name in the enclosing map.
  std::string text;                   ///< Of a scalar.
  std::string tag;                    ///< The class that a map describes, if it names one.
  std::vector<ContentNode> children;  ///< The items of a list or the entries of a map, in the file's order.
  /// Where it was written. Only the content build knows.
  std::shared_ptr<const Origin> origin;
};

}  // namespace Pelzo
