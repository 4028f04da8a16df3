#pragma once

#include <map>

#include "runtime/content/Template.h"
#include "toolkit/controls/ScrollView.h"

namespace Pelzo {

/// A list of any length in an upright scroll view. Only the rows in sight have an object, and one that leaves serves
/// the next row of the same template. A subclass says what the rows are.
class RecyclingList : public Component {
 public:
  static void Describe(Description<RecyclingList>& d);

  Ref<ScrollView> scrollView;
  float spacing = 0;

  int RowCount() const { return static_cast<int>(rows.size()); }
  /// Starts afresh with so many rows, and stays where it is scrolled to as far as they reach.
  void ResetRows(int count);
  /// Fills the rows in sight again.
  void RefreshRows();
  void ScrollToRow(int index);

 protected:
  /// Its rectangle gives the row's height.
  virtual Template<UiRect> TemplateOfRow(int index) const = 0;
  /// Once for each new object, before it is first filled: the place to subscribe to its buttons.
  virtual void RowCreated(Object&) {}
  /// The object may have shown another row before.
  virtual void FillRow(Object& view, int index) = 0;

  void EnableStep() override;

 private:
  struct Row {
    Template<UiRect> look;
    /// From the top of the list.
    float top, bottom;
  };

  void ShowRowsInSight();
  void Show(int index);
  void PutAway(int index);

  std::vector<Row> rows;
  std::map<int, Ref<UiRect>> shown;
  std::map<AssetRef<TemplateAsset>, std::vector<Ref<UiRect>>> spares;
};

}  // namespace Pelzo
