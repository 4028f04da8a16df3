#include "runtime/effects/Spread.h"

#include "runtime/core/Random.h"

namespace Pelzo {

float Spread::Pick() const { return least == most ? least : Lerp(least, most, Random::Instance().Number()); }

void FieldCodec<Spread>::Read(Spread& field, ValueReader& reader) {
  if (reader.GetForm() == ValueReader::Form::List) return NumbersCodec::Read(field, reader);
  if (const auto number = reader.ReadNumber()) field = static_cast<float>(*number);
}

}  // namespace Pelzo
