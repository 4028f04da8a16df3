/*
 * Tests how components are found, copied and woken, how siblings are ordered, and how places and
 * rectangles follow a parent. The small components here differ in what their Describe function
 * lists, and a copy is compared with that list. A wake step notes the value it sees, which shows
 * whether fields were filled before waking. The transform and rectangle tests check worked
 * numbers.
 */
#include "runtime/core/UiRect.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

struct IMarked {
  virtual ~IMarked() = default;
};

// Describe lists the reference but leaves out visits, so a copied link starts with visits at 0.
struct Link {
  static void Describe(Description<Link>& d) { d.Field("to", &Link::to); }

  Ref<IMarked> to;
  int visits = 0;
};

struct Plain : Component {
  static void Describe(Description<Plain>& d) { d.Field("amount", &Plain::amount); }

  int amount = 1;
};

struct Marked : IMarked, Plain {};

struct Linker : Plain {
  // amount comes in through the base, and kept is handed over by Copied. amountAtWake is left out,
  // so its value in a copy comes from the copy's own wake step.
  static void Describe(Description<Linker>& d) {
    d.Base<Plain>().Field("links", &Linker::links).Field("object", &Linker::object).Copied(&Linker::kept);
  }
  void WakeStep() override { amountAtWake = amount; }

  std::vector<Link> links;
  Ref<Object> object;
  int kept = 0;
  int amountAtWake = 0;
};

using Objects = Stage;

TEST_F(Objects, FindingGoesByComponentOrderAndIncludesInactiveChildren) {
  Object& top = Object::Create("top");
  Object& hidden = Object::Create("hidden", &top, false);
  auto& plain = top.Add<Plain>();
  auto& linker = top.Add<Linker>();
  auto& marked = hidden.Add<Marked>();
  EXPECT_EQ(top.Find<Plain>(), &plain);
  EXPECT_EQ(top.Find<IMarked>(), nullptr);
  EXPECT_EQ(top.FindInChildren<IMarked>(), &marked);
  // Components of the object itself come first, in the order they were added, then those of its
  // inactive child.
  EXPECT_EQ(top.FindAllInChildren<Plain>(), (std::vector<Plain*>{&plain, &linker, &marked}));
  EXPECT_EQ(hidden.FindInParents<Linker>(), &linker);
  EXPECT_EQ(App().GetWorld().FindFirst<IMarked>(), &marked);
  EXPECT_EQ(hidden.FindChild("../hidden/."), &hidden);
  EXPECT_EQ(top.FindChild("hidden/none"), nullptr);
}

TEST_F(Objects, ACopyKeepsDescribedFieldsAndLeadsInnerReferencesIntoItself) {
  auto& outside = Spawn<Marked>();
  Object& top = Object::Create("top");
  top.Add<Plain>();
  auto& original = top.Add<Linker>();
  auto& inside = Spawn<Marked>(&top);
  inside.amount = 7;
  inside.SetEnabled(false);
  original.amount = original.kept = 5;
  // The three links cover a target inside the copied tree, an empty reference and a target outside
  // it. Only the first may be led to a new object.
  original.links = {{&inside, 3}, {}, {&outside}};
  original.object = inside.Owner();

  Linker& copy = Instantiate(original, nullptr);
  auto* copiedInside = copy.Owner().FindInChildren<Marked>();
  EXPECT_EQ(copy.amountAtWake, 5);
  EXPECT_EQ(copy.kept, 5);
  EXPECT_EQ(copiedInside->amount, 7);
  EXPECT_FALSE(copiedInside->IsEnabled());
  ASSERT_EQ(copy.links.size(), 3u);
  EXPECT_EQ(copy.links[0].to.Get(), copiedInside);
  EXPECT_EQ(copy.links[0].visits, 0);
  EXPECT_EQ(copy.links[2].to.Get(), &outside);
  EXPECT_EQ(copy.object.Get(), &copiedInside->Owner());
}

TEST_F(Objects, ATemplateNeverWakesButItsCopyDoes) {
  Object original("template");
  auto& linker = original.Add<Linker>();
  EXPECT_EQ(Instantiate(linker, nullptr).amountAtWake, 1);
  EXPECT_EQ(linker.amountAtWake, 0);

  Object& hidden = Object::Create("hidden", nullptr, false);
  Linker& sleeper = Instantiate(linker, &hidden);
  // Waking waits for the inactive parent, so this later value is the one that the wake step sees.
  sleeper.amount = 4;
  hidden.SetActive(true);
  EXPECT_EQ(sleeper.amountAtWake, 4);
}

TEST_F(Objects, ChildrenKeepTheOrderThatTheyAreGiven) {
  Object& top = Object::Create("top");
  Object &a = Object::Create("a", &top), &b = Object::Create("b", &top), &c = Object::Create("c", &top);
  c.SetSiblingIndex(0);
  // An index past the end means the last place: a, b, c becomes c, a, b and then c, b, a.
  a.SetSiblingIndex(99);
  EXPECT_EQ(top.Children(), (std::vector{&c, &b, &a}));
  b.Destroy();
  EXPECT_EQ(top.Children(), (std::vector{&c, &a}));
}

TEST_F(Objects, WorldValuesFollowTheParentsTurnAndScale) {
  Object& parent = Object::Create("parent");
  Transform& child = Object::Create("child", &parent).GetTransform();
  parent.GetTransform().position = {10, 0, 0};
  parent.GetTransform().rotation.z = 90;
  parent.GetTransform().scale = Vec3(2);
  child.position = {1, 0, 0};
  // (1, 0, 0) doubles to (2, 0, 0), turns to (0, 2, 0) and moves by 10 along x.
  EXPECT_LT(glm::distance(child.WorldPosition(), Vec3(10, 2, 0)), 1e-4);
  child.SetWorldPosition({4, 0, 0});
  // The way back: (4, 0, 0) less the parent's place is (-6, 0, 0), turned back (0, 6, 0), halved
  // (0, 3, 0).
  EXPECT_LT(glm::distance(child.position, Vec3(0, 3, 0)), 1e-4);
  child.SetWorldAngle(350);
  // 350 less the parent's 90 is 260, which is kept as -100.
  EXPECT_NEAR(child.rotation.z, -100, 1e-2);
  EXPECT_NEAR(child.WorldAngle(), 350, 1e-2);
}

TEST_F(Objects, AnAnchoredRectangleFollowsItsParentAndReportsItsSize) {
  auto& panel = Spawn<UiRect>();
  auto& bar = Spawn<UiRect>(&panel.Owner());
  panel.SetSize({400, 200});
  bar.anchor = {{0, 1}, {1, 1}};
  bar.pivot = {0.5f, 1};
  bar.size = {-20, 50};
  bar.GetTransform().position.y = -10;
  // The bar spans the panel's top edge, so its width is 400 - 20 = 380. Its pivot is its own top
  // centre, at 100 - 10 = 90, which puts the bottom at 40.
  EXPECT_EQ(bar.WorldRect(), (Rect{-190, 40, 380, 50}));

  int reports = 0;
  bar.SizeChangedEvent += {&bar, [&] { ++reports; }};
  panel.SetSize({600, 200});
  Step(2);
  EXPECT_EQ(bar.Size(), Vec2(580, 50));
  EXPECT_EQ(reports, 1);
}

}  // namespace
}  // namespace Pelzo
