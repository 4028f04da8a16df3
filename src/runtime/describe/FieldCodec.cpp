#include "runtime/describe/FieldCodec.h"

#include <fmt/format.h>

namespace Pelzo {

void ReadNumbers(std::span<float> numbers, std::size_t needed, ValueReader& reader) {
  std::size_t count = 0;
  if (reader.GetForm() == ValueReader::Form::List) {
    reader.ReadList([&](ValueReader& item) {
      if (count < numbers.size()) ReadField(numbers[count], item);
      ++count;
    });
  }
  if (count >= needed && count <= numbers.size()) return;
  reader.Fail(needed == numbers.size() ? fmt::format("Expected a list of {} numbers.", needed)
                                       : fmt::format("Expected a list of {} or {} numbers.", needed, numbers.size()));
}

void FieldCodec<Color>::Read(Color& field, ValueReader& reader) {
  if (reader.GetForm() == ValueReader::Form::List) {
    NumbersCodec::Read(field, reader);
    const auto [least, most] = std::minmax({field.r, field.g, field.b, field.a});
    if (least < 0 || most > 1) reader.Fail(R"(Expected channels from 0 to 1. Write bytes as "#RRGGBB", in quotes.)");
    return;
  }
  const auto text = reader.GetForm() == ValueReader::Form::Scalar ? reader.ReadText() : std::nullopt;
  const auto color = Color::Parse(text.value_or(""));
  if (!color)
    return reader.Fail(R"(Expected a colour: "#RRGGBB" or "#RRGGBBAA" in quotes, or [r, g, b, a] from 0 to 1.)");
  field = *color;
}

}  // namespace Pelzo
