#pragma once

#include <initializer_list>

#include "runtime/base/Ref.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo {

/// Where the value goes in a text from the content: "You won %DT% coins!".
inline constexpr std::string_view Placeholder = "%DT%";

struct Filling {
  std::string_view placeholder;
  std::string_view value;
};

/// Replaces every placeholder in one pass, so a value is never searched for placeholders itself. A value that comes
/// from outside goes through `Markup::Inert` first:
///
///     FillPattern(line, {{"$Name", Markup::Inert(name)}, {"$Score", score}});
std::string FillPattern(std::string_view pattern, std::initializer_list<Filling> fillings);
/// The same for "%DT%".
std::string FillPattern(std::string_view pattern, std::string_view value);

/// For optional references: these show the text if there is a sink.
void SetText(const Ref<ITextSink>& sink, std::string_view text);
void SetText(const Ref<ITextSink>& sink, std::string_view pattern, std::string_view value);

}  // namespace Pelzo
