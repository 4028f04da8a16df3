#include "progressives/meters/DigitObjectTemplate.h"

#include "host/content/AssetBundleManager.h"
#include "progressives/control/ProgressiveManager.h"
#include "runtime/content/Bundle.h"
#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"

namespace Pelzo {
namespace {

constexpr Vec2 AssumedDigitSize{32.5f, 50};

}  // namespace

PELZO_REGISTER(DigitObjectTemplate);

void DigitObjectTemplate::Describe(Description<DigitObjectTemplate>& d) {
  d.Field("textTemplate", &DigitObjectTemplate::textTemplate, Required)
      .Field("heightScaleOffset", &DigitObjectTemplate::heightScaleOffset)
      .Field("separatorAlignment", &DigitObjectTemplate::separatorAlignment);
}

bool DigitObjectTemplate::Ready() {
  if (digitObject) return true;
  const auto bundle = AssetBundleManager::FetchAssetBundle(ProgressiveManager::BundleName);
  if (!bundle || !bundle->Contains("ProgressiveRollup")) return false;
  BuildSeparator();
  BuildDrum(bundle->Load<Clip>("ProgressiveRollup"));
  return true;
}

void DigitObjectTemplate::SetLeftAligned(Object& object) {
  UiRect& rect = *object.GetRect();
  rect.anchor.min = rect.anchor.max = rect.pivot = {0, 0.5f};
  object.GetTransform().position = Vec3(0);
}

float DigitObjectTemplate::UpdateWidth(Label& text) {
  text.wrap = text.shrinkToFit = false;
  UiRect& rect = *text.Owner().GetRect();
  rect.SetSize({text.TextBounds().width, rect.Size().y});
  return rect.Size().x * text.GetTransform().scale.x;
}

void DigitObjectTemplate::Check(const Report& report) {
  if (textTemplate && !textTemplate->Owner().GetRect()) report("Expected the textTemplate to have a rect.");
}

void DigitObjectTemplate::BuildSeparator() {
  commaObject = CopyLabel(Owner(), "CommaSeparator");
  commaObject->Owner().SetActive(false);
  commaObject->align = separatorAlignment;
  SetLeftAligned(commaObject->Owner());
}

void DigitObjectTemplate::BuildDrum(const AssetRef<Clip>& rollupClip) {
  Object& drum = Object::Create("DigitObjectTemplate", &Owner(), false);
  drum.Add<UiRect>();
  SetLeftAligned(drum);
  const Vec2 labelSize = textTemplate->Owner().GetRect()->Size() * Vec2(1, heightScaleOffset);
  drum.GetTransform().scale = textTemplate->GetTransform().scale * Vec3(AssumedDigitSize / labelSize, 1);

  std::vector<Ref<Label>> labels;
  for (int i = 0; i < OdoTextController::LabelCount; ++i) {
    Label& label = CopyLabel(drum, fmt::format("Digit{}", i));
    label.GetTransform().position = Vec3(0);
    label.GetTransform().scale = Vec3(1);
    labels.emplace_back(label);
  }
  auto& player = drum.Add<ClipPlayer>();
  player.SetDefaultClip(rollupClip);
  digitObject = drum.Add<OdoTextController>();
  digitObject->Construct(player, std::move(labels));
}

Label& DigitObjectTemplate::CopyLabel(Object& parent, std::string name) const {
  Label& label = Instantiate(*textTemplate, &parent);
  label.wrap = label.shrinkToFit = false;
  label.Owner().SetName(std::move(name));
  label.Owner().SetActive(true);
  return label;
}

}  // namespace Pelzo
