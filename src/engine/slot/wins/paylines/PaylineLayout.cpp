/*
 * Builds the container's paylines and cell boxes anew whenever the forwarder reports patterns, and
 * finds room for a line's marker each time that line is shown. All geometry comes from the size of
 * the owner's rectangle, divided by reels and rows and measured from its middle. What was built is
 * remembered, so that the next layout can destroy it first. Placing a marker moves the first point
 * of its line too, and later placings read that point to see which heights are taken.
 */
#include "engine/slot/wins/paylines/PaylineLayout.h"

#include "runtime/core/UiRect.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {
namespace {

/// More than any machine has. It bounds what a faulty reply can make the client build.
constexpr int MostPaylines = 200;
constexpr std::array PaylineLanes{0, 1, -1, 2, -2};

/// From the left end to the right one.
std::vector<Vec2>& Course(const Payline& line) { return line.Owner().Find<LineRenderer>()->points; }
Object* MarkerOf(const Payline& line) { return line.Owner().FindChild("Marker"); }

}  // namespace

PELZO_REGISTER(PaylineLayout);

void PaylineLayout::Describe(Description<PaylineLayout>& d) {
  d.Field("paylineContainer", &PaylineLayout::paylineContainer, Required)
      .Field("paylinesForwarder", &PaylineLayout::paylinesForwarder, Required)
      .Field("reelCount", &PaylineLayout::reelCount)
      .Field("line", &PaylineLayout::line, Required)
      .Field("box", &PaylineLayout::box, Required)
      .Field("colors", &PaylineLayout::colors)
      .Field("boxInset", &PaylineLayout::boxInset)
      .Field("spread", &PaylineLayout::spread)
      .Field("markerHeight", &PaylineLayout::markerHeight);
}

void PaylineLayout::WakeStep() {
  paylinesForwarder->PaylinesChanged += {this, &PaylineLayout::LayOut};
  paylineContainer->PaylineShown += {this, &PaylineLayout::PlaceMarker};
}

void PaylineLayout::LayOut(const PaylinePatterns& patterns) {
  for (const Ref<Object>& old : std::exchange(made, {})) old->Destroy();
  paylineContainer->paylines.clear();
  paylineContainer->winBoxes.clear();

  for (int number = 0; number < std::min<int>(patterns.size(), MostPaylines); ++number) {
    const auto isRow = [this](int row) { return row >= 0 && row < paylineContainer->reelHeight; };
    // `MakeLine` reads one row for each reel without checking, so the length and every row must be
    // right before it is called.
    const bool fits = std::ssize(patterns[number]) == reelCount && std::ranges::all_of(patterns[number], isRow);
    if (!fits) Log::Error("Payline {} does not name one row of the window for each reel.", number);
    // A pattern that does not fit leaves a null in its place. If pattern 1 is bad, pattern 2 still
    // gets index 2, and the container's numbers go on matching the server's.
    paylineContainer->paylines.emplace_back(fits ? &MakeLine(number, patterns[number]) : nullptr);
  }
  // Reels outside and rows inside: this is the order in which the container computes a box's
  // index.
  for (int reel = 0; reel < reelCount; ++reel) {
    for (int row = 0; row < paylineContainer->reelHeight; ++row) {
      made.emplace_back(paylineContainer->winBoxes.emplace_back(MakeBox({reel, row}, Owner()))->Owner());
    }
  }
}

Payline& PaylineLayout::MakeLine(int number, const std::vector<int>& rows) {
  Payline& payline = Instantiate(*line, &Owner());
  made.emplace_back(payline.Owner());
  payline.Owner().SetName(fmt::format("Line{}", number + 1));
  payline.paylineNumber = number;

  // In a rectangle 500 wide with 5 reels a cell is 100 wide, so the line runs from -250 through
  // the centres -200 to 200 and ends at 250. That makes 7 points for 5 reels.
  const Vec2 lane(0, spread * PaylineLanes[number % PaylineLanes.size()]), toEdge(CellSize().x / 2, 0);
  std::vector<Vec2> points{CellCenter({0, rows.front()}) + lane - toEdge};
  for (int reel = 0; reel < reelCount; ++reel) {
    points.push_back(CellCenter({reel, rows[reel]}) + lane);
    // These boxes are children of the line's object and are not listed in `made` themselves.
    payline.winBoxes.emplace_back(MakeBox({reel, rows[reel]}, payline.Owner()));
  }
  points.push_back(points.back() + toEdge);

  const Color color = colors.empty() ? Color() : colors[number % colors.size()];
  if (Object* marker = MarkerOf(payline)) {
    // Added to the position, so an offset that the marker has in the original is kept.
    marker->GetTransform().position += Vec3(points.front(), 0);
    if (auto* plate = marker->Find<Drawable>()) plate->color = color;
    if (auto* text = marker->FindInChildren<ITextSink>()) text->SetText(std::to_string(number + 1));
  }
  LineRenderer& renderer = *Ref(payline.Owner().Find<LineRenderer>());
  renderer.color = color;
  renderer.points = std::move(points);
  return payline;
}

void PaylineLayout::PlaceMarker(int number) {
  // The container raises the event only for a line that it found, so the entry is not null.
  const Payline& payline = *paylineContainer->paylines[number];
  Object* marker = MarkerOf(payline);
  if (!marker) return;

  std::vector<float> taken;
  for (const Ref<Payline>& other : paylineContainer->paylines) {
    // Only a line on display whose marker is active takes up room. The laid-out lines are copies
    // of one original, so when this one has a marker, the others have one as well.
    if (!other || other == &payline || !other->Displaying() || !MarkerOf(*other)->IsActive()) continue;
    taken.push_back(Course(*other).front().y);
  }
  std::vector<Vec2>& course = Course(payline);
  // The second point is the line's height on the first reel and never moves, while the first point
  // may still be where an earlier placing left it. Each placing therefore starts from the line's
  // own height.
  const float wanted = course[1].y;
  const std::optional<float> nearest = NearestPlace(wanted, taken);
  const float place = nearest.value_or(wanted);
  marker->SetActive(nearest.has_value());
  // The marker moves by the same difference as the line's end, even when it is switched off, so
  // the two stay together for the next placing.
  marker->GetTransform().position.y += place - course.front().y;
  course.front().y = place;
}

// Tries the wanted height and the places that just touch each taken one from below and above, and
// takes the nearest that is free. With a `markerHeight` of 38 in a rectangle 300 high, a wanted 10
// and a taken 0 leave -38 and 38, and 38 is nearer.
std::optional<float> PaylineLayout::NearestPlace(float wanted, const std::vector<float>& taken) const {
  // The limit for a marker's middle, so that its whole height stays inside the rectangle.
  const float highest = (Ref(Owner().GetRect())->Size().y - markerHeight) / 2;
  const auto isFree = [&](float place) {
    // The slack of 0.1 lets two markers touch, which rounding could otherwise turn into an
    // overlap.
    const auto covers = [&](float other) { return std::abs(place - other) < markerHeight - 0.1f; };
    return std::abs(place) <= highest && std::ranges::none_of(taken, covers);
  };
  std::vector<float> places{wanted};
  for (const float other : taken) places.insert(places.end(), {other - markerHeight, other + markerHeight});
  std::erase_if(places, std::not_fn(isFree));
  const auto nearest = std::ranges::min_element(places, {}, [&](float place) { return std::abs(place - wanted); });
  return nearest == places.end() ? std::nullopt : std::optional(*nearest);
}

LineRenderer& PaylineLayout::MakeBox(SymbolLocation cell, Object& parent) const {
  LineRenderer& frame = Instantiate(*box, &parent);
  // In a cell of 100 by 80 with an inset of 5, the corners lie 45 and 35 from the centre.
  const Vec2 half = CellSize() / 2.f - boxInset;
  frame.GetTransform().position += Vec3(CellCenter(cell), 0);
  frame.points = {-half, {-half.x, half.y}, half, {half.x, -half.y}};
  return frame;
}

Vec2 PaylineLayout::CellSize() const {
  return Ref(Owner().GetRect())->Size() / Vec2(reelCount, paylineContainer->reelHeight);
}

Vec2 PaylineLayout::CellCenter(SymbolLocation cell) const {
  // Row 0 is the top one, so y falls as the row grows. With 5 reels and 3 rows, cell {0, 0} lies 2
  // cells left of the middle and 1 above it, and {2, 1} exactly on it.
  return CellSize() * Vec2(cell.reel - (reelCount - 1) / 2.f, (paylineContainer->reelHeight - 1) / 2.f - cell.row);
}

}  // namespace Pelzo::Games
