#include "engine/slot/rules/CardSpread.h"

#include <ranges>

#include "runtime/core/UiRect.h"

namespace Pelzo::Games {

PELZO_REGISTER(CardSpread);

void CardSpread::Describe(Description<CardSpread>& d) {
  d.Field("gap", &CardSpread::gap).Field("largestScale", &CardSpread::largestScale);
}

void CardSpread::EnableStep() {
  Deal();
  std::vector<Object*> cards = Owner().Children();
  std::erase_if(cards, [](const Object* card) { return !card->IsActive() || !card->GetRect(); });
  if (cards.empty()) return;

  const int count = std::ssize(cards);
  const Vec2 room = Ref(Owner().GetRect())->Size(), place = cards.front()->GetRect()->Size() + gap;
  const auto columnsFor = [count](int rows) { return (count + rows - 1) / rows; };
  const auto scaleFor = [&](int rows) {
    return std::min({room.x / (columnsFor(rows) * place.x), room.y / (rows * place.y), largestScale});
  };
  const int rows = std::ranges::max(std::views::iota(1, count + 1), {}, scaleFor), columns = columnsFor(rows);
  for (int i = 0; i < count; ++i) {
    const int row = i / columns, inRow = std::min(columns, count - row * columns);
    const Vec2 slot(i % columns - (inRow - 1) / 2.f, (rows - 1) / 2.f - row);
    cards[i]->GetTransform().position = Vec3(slot * place * scaleFor(rows), 0);
    cards[i]->GetTransform().scale = Vec3(scaleFor(rows));
  }
}

Object& CardSpread::AddCard(const Object& original) {
  Object& card = original.Copy(&Owner());
  card.SetActive(true);
  return card;
}

}  // namespace Pelzo::Games
