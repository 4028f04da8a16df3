#include "engine/slot/rules/PaylineChart.h"

#include "runtime/core/UiRect.h"
#include "runtime/drawing/IGeometrySink.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Games {

PELZO_REGISTER(PaylineDiagram);
PELZO_REGISTER(PaylineChart);

void PaylineDiagram::Draw(IGeometrySink& sink) {
  constexpr Color Unlit{1, 1, 1, 0.13f};
  constexpr float Joint = 2;
  const Rect grid = Ref(Owner().GetRect())->LocalRect();
  const Vec2 cell = grid.Size() / Vec2(litRows.size(), rowCount);
  for (int reel = 0; reel < std::ssize(litRows); ++reel) {
    for (int row = 0; row < rowCount; ++row) {
      const Vec2 corner = grid.Min() + cell * Vec2(reel, rowCount - 1 - row);
      sink.AddQuad(nullptr, Rect::Between(corner + Joint, corner + cell - Joint), IGeometrySink::WholeTexture,
                   row == litRows[reel] ? color : Unlit);
    }
  }
}

void PaylineChart::Describe(Description<PaylineChart>& d) {
  d.Base<CardSpread>()
      .Field("card", &PaylineChart::card, Required)
      .Field("paylinesForwarder", &PaylineChart::paylinesForwarder, Required)
      .Field("paylineContainer", &PaylineChart::paylineContainer, Required);
}

void PaylineChart::Deal() {
  const PaylinePatterns& patterns = paylinesForwarder->Patterns();
  for (; dealt < std::min(std::ssize(patterns), std::ssize(paylineContainer->paylines)); ++dealt) {
    const Object& added = AddCard(*card);
    PaylineDiagram& diagram = *Ref(added.FindInChildren<PaylineDiagram>());
    diagram.litRows = patterns[dealt];
    diagram.rowCount = paylineContainer->reelHeight;
    diagram.color = paylineContainer->GetPaylineColor(dealt);
    SetText(added.FindInChildren<ITextSink>(), std::to_string(dealt + 1));
  }
}

}  // namespace Pelzo::Games
