/*
 * Shows a reel as a turning belt: LayOut turns a step count into child positions, Mount swaps the
 * symbols they carry, and BlurFor streaks them by speed. Child i and reelSymbols[i] stand for the
 * same place, so a change to the order of one must be made to the other.
 */
#include "engine/slot/reels/ReelRing.h"

#include "engine/slot/reels/ReelStrip.h"
#include "runtime/core/UiRect.h"

namespace Pelzo::Games {
namespace {

/// The eye follows a reel that sets out, so the streaks take a moment to come. They are gone at once when it lands.
constexpr float SecondsToBlur = 0.08f;

void GiveBack(Symbol* symbol, SymbolPool& pool) {
  // A symbol that the pool refuses is destroyed with its object, so it can't stay behind on the
  // mount point.
  if (symbol && !pool.MoveSymbolIntoPool(*symbol)) symbol->Owner().Destroy();
}

}  // namespace

PELZO_REGISTER(ReelRing);

void ReelRing::Describe(Description<ReelRing>& d) {
  d.Field("rows", &ReelRing::rows)
      .Field("blurFromSpeed", &ReelRing::blurFromSpeed)
      .Field("blurFullSpeed", &ReelRing::blurFullSpeed);
}

Vec2 ReelRing::RowCenter(float row) const { return Owner().GetRect()->LocalRect().At({0.5f, 1 - (row + 0.5f) / rows}); }

void ReelRing::LayOut(double steps, int firstRow) {
  // Rounding to the nearest step leaves an offset of at most half a place either way. With 5
  // children, firstRow 1 and steps 7.25, child 0 gets Wrap(7, 5) - 1 + 0.25 = row 1.25.
  const std::int64_t step = std::llrint(steps);
  for (int i = 0; i < Size(); ++i) {
    const float row = Wrap(i + step, Size()) - firstRow + (steps - step);
    Owner().Child(i).GetTransform().position = Vec3(RowCenter(row), 0);
  }
}

void ReelRing::BlurFor(float stepsPerSecond) {
  const float wanted = glm::smoothstep(blurFromSpeed, blurFullSpeed, std::abs(stepsPerSecond));
  // The minimum lets the blur drop at once, but climb by no more than Delta / 0.08 a call.
  blur = std::min(wanted, blur + Time().Delta() / SecondsToBlur);
  for (const Ref<Symbol>& symbol : reelSymbols) {
    if (symbol) symbol->SetBlur(blur);
  }
}

Symbol* ReelRing::SymbolOn(int mountPoint) const {
  return mountPoint >= 0 && mountPoint < std::ssize(reelSymbols) ? reelSymbols[mountPoint].Get() : nullptr;
}

bool ReelRing::Mount(int mountPoint, std::string_view symbolName, SymbolPool& pool) {
  Symbol* old = SymbolOn(mountPoint);
  if (old && old->SymbolName() == symbolName) return false;
  GiveBack(old, pool);
  reelSymbols.resize(Size());
  reelSymbols.at(mountPoint) = pool.GetSymbol(symbolName, &Owner().Child(mountPoint), true);
  return true;
}

void ReelRing::Renumber(std::int64_t by) {
  const int shift = Wrap(by, Size());
  reelSymbols.resize(Size());
  // With five places and a shift of 2, ABCDE becomes DEABC; by = -1 wraps to a shift of 4. The
  // resize matters, as the list is empty before the first Mount.
  std::ranges::rotate(reelSymbols, reelSymbols.end() - shift);
  for (int i = 0; i < shift; ++i) Owner().Child(Size() - 1).SetSiblingIndex(0);
}

void ReelRing::Empty(SymbolPool& pool) {
  for (Object* mountPoint : Owner().Children()) GiveBack(mountPoint->FindInChildren<Symbol>(), pool);
  reelSymbols.clear();
}

void ReelRing::Check(const Report& report) {
  if (!Owner().GetRect()) report("A ring needs a rect, which its rows fill.");
  if (rows < 1 || Size() < rows + 2) {
    report(fmt::format("A ring of {} rows needs {} children as mount points, but has {}.", rows, rows + 2, Size()));
  }
  if (blurFromSpeed >= blurFullSpeed) report("Expected blurFromSpeed to lie below blurFullSpeed.");
}

}  // namespace Pelzo::Games
