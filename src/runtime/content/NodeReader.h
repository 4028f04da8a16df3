#pragma once

#include "runtime/content/IContentLinker.h"

namespace Pelzo {

class TreeReader;

/// Reads the nodes of an asset into described fields. The client and the content build's check both use it, so what
/// passed the one loads in the other.
class NodeReader : public ValueReader {
 public:
  /// Each asset that names or holds the next takes room on the stack.
  static constexpr int LongestChain = 64;

  /// The asset that a tagged map describes, named by the node's key. Gives none when it has mistakes.
  /// `depth` counts the assets that are being read and have led to this one.
  static AssetRef<Asset> ReadWhole(ContentNode& node, IContentLinker& linker, int depth);

  Form GetForm() const override { return node.form; }
  void Fail(const std::string& message) override;

  std::optional<bool> ReadBool() override;
  std::optional<std::int64_t> ReadInteger() override;
  std::optional<double> ReadNumber() override;
  std::optional<std::string> ReadText() override;
  std::optional<std::size_t> ReadChoice(std::span<const std::string_view> names) override;
  Blob ReadBlob() override;

  void ReadList(const std::function<void(ValueReader& item)>& readItem) override;
  void ReadMap(const std::function<void(const std::string& key, ValueReader& value)>& readEntry) override;
  void ReadRecord(const ClassInfo& info, void* record) override { ReadFields(info, record, ""); }

  Object* ReadObject() override;
  Component* ReadComponent(const Wanted<Component>& wanted) override;
  AssetRef<Asset> ReadAsset(const Wanted<Asset>& wanted) override;

 private:
  friend class TreeReader;

  /// What all readers of one asset share.
  struct Reading {
    IContentLinker& linker;
    int depth;
    int faults = 0;
  };

  /// From where references to objects count. Outside a tree both are null.
  struct Home {
    TreeReader* tree = nullptr;
    Object* object = nullptr;
  };

  /// An item of a list that is a pattern is read once for each object that it fits.
  struct Matches {
    std::size_t taken = 0;
    std::size_t count = 1;
  };

  NodeReader(ContentNode& node, Reading& reading, std::string place, Home home)
      : node(node), reading(reading), place(std::move(place)), home(home) {}

  NodeReader Entry(ContentNode& entry) const;
  /// Passes over `ownKey`, which the caller reads itself.
  void ReadFields(const ClassInfo& info, void* record, std::string_view ownKey);
  bool IsInFragment() const;
  /// Readies a reference, and says whether there is one to follow.
  bool ReadPath(std::string_view what);
  template <class T>
  T* NextMatch(const std::vector<T*>& all);
  Component* ReadComponentInPlace(const Wanted<Component>& wanted);
  AssetRef<Asset> ReadNamedAsset();
  /// The asset goes by the node's key, unless it names itself under `nameKey`.
  AssetRef<Asset> ReadAssetInPlace(const std::type_info& fieldType, std::string_view nameKey);
  void Finish(Asset& asset);
  AssetRef<Asset> ReadDescribedAsset(const ClassInfo& info, std::string_view nameKey);

  /// Reports what stands here in place of `what`, unless `holds`.
  bool Expect(bool holds, std::string_view what);
  template <class Number>
  std::optional<Number> ReadDigits(std::string_view what);
  /// Reports what `work` throws as a mistake at this value, and then gives nothing.
  template <class Work>
  auto Attempt(const Work& work) -> decltype(work()) {
    try {
      return work();
    } catch (const std::exception& error) {
      Fail(error.what());
      return decltype(work())();
    }
  }

  ContentNode& node;
  Reading& reading;
  std::string place;
  Home home;
  Matches* matches = nullptr;  ///< Only an item of a list has them.
};

}  // namespace Pelzo
