#include "devtools/plays/Verb.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <set>

#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"

namespace Pelzo::Plays {
namespace {

bool Fills(std::string_view blank, const Word& word) {
  if (blank == "NUMBER") return word.kind == Word::Kind::Bare && ParseNumber<double>(word.text);
  if (blank.starts_with("TEXT")) return word.kind == Word::Kind::Quoted;
  return word.kind == (blank == "JSON" ? Word::Kind::Json : Word::Kind::Bare);
}

/// Of the line's words, those that the form begins with: two of "expect no Lever" for "expect no OBJECT".
std::ptrdiff_t SharedStart(std::string_view form, std::span<const Word> words) {
  const std::vector<std::string> parts = Split(form, ' ');
  return std::ranges::mismatch(parts, words, {}, {}, &Word::text).in1 - parts.begin();
}

PlayError Misunderstanding(const std::string& firstWord) {
  std::set<std::string> names;
  std::vector<std::string_view> forms;
  for (const Verb& verb : Verbs()) {
    if (*names.insert(Split(verb.form, ' ').front()).first == firstWord) forms.push_back(verb.form);
  }
  if (!forms.empty()) return PlayError("Expected one of: {}.", fmt::join(forms, "; "));
  return PlayError("There is no verb \"{}\".{}", firstWord, DidYouMean(firstWord, {names.begin(), names.end()}));
}

}  // namespace

std::optional<Arguments> Fit(std::string_view form, std::span<const Word> words) {
  std::vector<std::string> parts = Split(form, ' ');
  if (form.ends_with("...")) parts.resize(std::max(parts.size(), words.size()), parts.back());
  if (parts.size() != words.size()) return std::nullopt;
  Arguments arguments;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    const bool isBlank = parts[i] != ToLower(parts[i]);
    if (isBlank ? !Fills(parts[i], words[i]) : parts[i] != words[i].text) return std::nullopt;
    if (isBlank) arguments.push_back(words[i].text);
  }
  return arguments;
}

std::pair<const Verb*, Arguments> Understand(std::span<const Word> words) {
  std::ptrdiff_t longest = 0;
  for (const Verb& verb : Verbs()) longest = std::max(longest, SharedStart(verb.form, words));
  for (const Verb& verb : Verbs()) {
    // After "expect no", the "no" is not an object's name, even where that would fit.
    if (SharedStart(verb.form, words) < longest) continue;
    if (auto arguments = Fit(verb.form, words)) return {&verb, std::move(*arguments)};
  }
  throw Misunderstanding(words.front().text);
}

}  // namespace Pelzo::Plays
