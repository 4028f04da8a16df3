#pragma once

#include "runtime/core/Component.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo {

/// A text sink that keeps all that it was given.
class TextRecorder : public Component, public ITextSink {
 public:
  const std::string& Text() const override { return text; }
  void SetText(std::string_view newText) override { history.push_back(text = newText); }
  Color GetColor() const override { return color; }
  void SetColor(Color newColor) override { color = newColor; }

  std::vector<std::string> history;

 private:
  std::string text;
  Color color;
};

}  // namespace Pelzo
