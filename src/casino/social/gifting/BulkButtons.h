#pragma once

#include "runtime/core/Object.h"
#include "toolkit/buttons/ImageButton.h"
#include "toolkit/buttons/MultiPurposeButton.h"

// The gifting popup's buttons for a whole list.
namespace Pelzo::Casino {

/// A button that has words to go with each of its skins.
template <class Skin>
class BulkButton : public MultiPurposeButton<ImageButton, Skin> {
 public:
  void SetButtonSkin(Skin skin) override {
    MultiPurposeButton<ImageButton, Skin>::SetButtonSkin(skin);
    for (int i = 0; const Ref<Object>& caption : captions) caption->SetActive(i++ == static_cast<int>(skin));
  }

 protected:
  /// In the order of the enumeration.
  std::vector<Ref<Object>> captions;
};

enum class ProcessAllButtonSkin { AskAll, CollectAll, GiftAll, InviteAll };

class ProcessAllButton : public BulkButton<ProcessAllButtonSkin> {
 public:
  static void Describe(Description<ProcessAllButton>& d);
  ProcessAllButton();

  /// A click is reported only by this, once it is known how many rows it was for.
  void ReportClick(std::size_t rowCount);

 private:
  void SendClickAnalytic() override {}

  ButtonSkin AskAllSkin;
  ButtonSkin CollectAllSkin;
  ButtonSkin InviteAllSkin;
};

enum class SelectAllButtonSkin { DeselctAll, SelectAll };

class SelectAllButton : public BulkButton<SelectAllButtonSkin> {
 public:
  static void Describe(Description<SelectAllButton>& d);
  SelectAllButton();

 private:
  ButtonSkin DeselctAll;
};

}  // namespace Pelzo::Casino
