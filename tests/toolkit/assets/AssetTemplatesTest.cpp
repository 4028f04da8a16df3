#include "toolkit/assets/AssetTemplates.h"

#include "runtime/drawing/OpacityGroup.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

TEST_F(Stage, AnAssetIdGivesACopyOfItsTemplateUnderTheParent) {
  Author("Sale-2.0: { components: [OpacityGroup] }", "casino_sale_1");
  Object& parent = Object::Create("Parent");

  const auto* made = InstantiateTemplate<OpacityGroup>(AssetId("casino_sale_1/Sale-2.0"), &parent);

  ASSERT_TRUE(made);
  EXPECT_EQ(made->Owner().Parent(), &parent);
}

TEST_F(Stage, AnAssetIdThatIsMalformedOrLeadsNowhereGivesNothingAndSaysWhy) {
  Author("{ Sale: { components: [OpacityGroup] }, Bare: { active: true } }", "sales");
  const std::pair<const char*, const char*> cases[] = {
      {"", "Expected an asset id"},
      {"sales", "Expected an asset id"},
      {"../Sale", "Expected an asset id"},
      {"sales/Sale/more", "Expected an asset id"},
      {"sales/Sa\\le", "Expected an asset id"},
      {"sales/Gone", "not found"},
      {"sales/Bare", "does not contain"},
  };
  for (const auto& [id, reason] : cases) {
    EXPECT_FALSE(InstantiateTemplate<OpacityGroup>(AssetId(id), nullptr)) << id;
    EXPECT_TRUE(TookError(reason)) << id;
  }
}

}  // namespace
}  // namespace Pelzo
