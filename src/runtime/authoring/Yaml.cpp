/*
 * Turns a YAML text into ContentNodes that know their file and line. ParseYaml lets yaml-cpp parse
 * the text, and a Converter walks the result recursively. A mistake in a single key or tag is
 * recorded, and the rest is still converted. A YAML exception instead gives up the whole text,
 * becomes one mistake and leaves an empty node.
 */
#include "runtime/authoring/Yaml.h"

#include <fmt/format.h>
#include <yaml-cpp/yaml.h>

namespace Pelzo {
namespace {

using Form = ContentNode::Form;

class Converter {
 public:
  Converter(const Origin& file, Mistakes& mistakes) : file(file), mistakes(mistakes) {}

  // Marks count lines from zero, people count from one.
  Origin At(const YAML::Mark& mark) const { return {file.bundle, file.file, mark.line + 1}; }

  /// An entry of a map counts as standing where its key does.
  ContentNode Convert(const YAML::Node& yaml, const YAML::Mark& mark, std::size_t depth) {
    // An alias can lead back to a node that holds it, and this limit ends that recursion too.
    if (depth >= ContentNode::DeepestNesting) throw YAML::Exception(mark, "This is nested too deeply, or holds itself");
    ContentNode node{.origin = std::make_shared<Origin>(At(mark))};
    if (yaml.IsMap()) {
      node.form = Form::Map;
      for (const auto& entry : yaml) AddEntry(node, entry.first, entry.second, depth);
    } else if (yaml.IsSequence()) {
      node.form = Form::List;
      for (const YAML::Node& item : yaml) node.children.push_back(Convert(item, item.Mark(), depth + 1));
    } else if (yaml.IsScalar()) {
      node.form = Form::Scalar;
      node.text = yaml.Scalar();
    }
    // A lone "!" is how the parser marks a text in quotes.
    if (yaml.Tag().size() > 1 && yaml.Tag().starts_with('!')) SetTag(node, yaml.Tag().substr(1));
    return node;
  }

 private:
  void AddEntry(ContentNode& map, const YAML::Node& key, const YAML::Node& value, std::size_t depth) {
    if (!key.IsScalar()) return mistakes.Add(At(key.Mark()), "", "Expected a name as the key. Put it in quotes.");
    // The first entry stays and later ones are left out, so a key is unique within its map.
    if (map.Find(key.Scalar())) {
      return mistakes.Add(At(key.Mark()), "", fmt::format("\"{}\" stands twice in this map.", key.Scalar()));
    }
    map.children.emplace_back(Convert(value, key.Mark(), depth + 1)).key = key.Scalar();
  }

  void SetTag(ContentNode& node, const std::string& tag) {
    // A tag with nothing behind it becomes an empty map. A list or a text keeps its form and goes
    // without the tag.
    if (node.form == Form::List || !node.text.empty()) {
      return mistakes.Add(*node.origin, "", fmt::format("Expected a map behind the tag !{}.", tag));
    }
    node.form = Form::Map;
    node.tag = tag;
  }

  const Origin& file;
  Mistakes& mistakes;
};

}  // namespace

ContentNode ParseYaml(const std::string& yaml, const Origin& file, Mistakes& mistakes) {
  Converter converter(file, mistakes);
  try {
    const std::vector<YAML::Node> documents = YAML::LoadAll(yaml);
    // Thrown so that the handler below reports it at the line where the second document begins.
    if (documents.size() > 1) throw YAML::Exception(documents[1].Mark(), "Expected one document, but more follows");
    return documents.empty() ? ContentNode() : converter.Convert(documents[0], documents[0].Mark(), 0);
  } catch (const YAML::ParserException& error) {
    // This handler must stand before the next, since a ParserException is a YAML::Exception as
    // well and would be caught there without the advice.
    mistakes.Add(
        converter.At(error.mark), "",
        fmt::format("This is not valid YAML at column {}: {}. Indent with spaces, close every bracket, and put a "
                    "text in quotes if it begins with a sign or holds one of : , ? #",
                    error.mark.column + 1, error.msg));
    return {};
  } catch (const YAML::Exception& error) {
    mistakes.Add(converter.At(error.mark), "", error.msg + ".");
    return {};
  }
}

}  // namespace Pelzo
