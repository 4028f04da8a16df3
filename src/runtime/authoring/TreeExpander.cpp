/*
 * Turns authored objects into finished trees by laying what was written over copies of the
 * templates that it names. ExpandAll walks the assets, and CopyOfTemplate has a template expanded
 * before copying it, so the order of the assets does not matter. LayOver is the centre: it runs
 * the steps for overlays, components, children, descendants and single fields in a fixed order,
 * and several of them come back to it. The sets begun and finished keep assets from being expanded
 * twice and stop circles. A ContentError that is caught on the way becomes a mistake, and the work
 * goes on.
 */
#include "runtime/authoring/TreeExpander.h"

#include "runtime/authoring/SingleFields.h"
#include "runtime/content/Lookup.h"
#include "runtime/content/TreeReader.h"

namespace Pelzo {
namespace {

using Form = ContentNode::Form;

/// Changes that objects take on by "overlays". They stay as they were written, and no bundle holds them.
constexpr auto OverlayTag = "Overlay";

// LayOver takes these up in steps of their own, so they must not reach Put and end up in the
// finished object. "children" is missing here because it has its own branch there.
constexpr std::string_view ExpandedKeys[] = {"template", "overlays", "rect", "components", "within", "set"};

std::vector<ContentNode>& Section(ContentNode& object, const std::string& key, Form form) {
  // The entry is sought again after push_back, which may move its neighbours. The returned
  // reference holds only until object.children grows again.
  if (!object.Find(key)) object.children.push_back({.form = form, .key = key, .origin = object.origin});
  return object.Find(key)->children;
}

/// A name that is no class's stays as it is, for the reader to report.
std::string FullClassName(const std::string& written) try {
  return LookUpComponentClass(written).name;
} catch (const ContentError&) {
  return written;
}

/// Makes a copy of a template at home at `path` of another tree. One from a built bundle has no origins of its own.
void Transplant(ContentNode& node, const std::string& path, const std::shared_ptr<const Origin>& fallback) {
  if (!node.origin) node.origin = fallback;
  // Such a text is a path from the root of its template. The text stays, and the way to the new
  // root is put in front of rootPath: a template copied to "/Body", in a tree that is then copied
  // to "/Page", ends up with "/Page/Body".
  if (node.text.starts_with('/')) {
    // Nodes can share an origin, so it is copied before it changes.
    const auto moved = std::make_shared<Origin>(*node.origin);
    moved->rootPath.insert(0, path);
    node.origin = moved;
  }
  // A tree within has a root of its own, so its paths get no prefix, but the fallback origin still
  // reaches its nodes.
  for (ContentNode& child : node.children) Transplant(child, TreeReader::Reads(child) ? "" : path, fallback);
}

/// Merges the components that an object writes into those that its template gave it.
class ComponentMerger {
 public:
  explicit ComponentMerger(std::vector<ContentNode>& components)
      : components(components), open(components.size(), true) {}

  /// `heading` is "Label", "Label#2" or "ImageButton as LongPressImageButton".
  void Merge(const std::string& heading, ContentNode fields) {
    constexpr std::string_view As = " as ";
    const std::size_t as = heading.find(As);
    const NumberedClass named(heading.substr(0, as));
    const std::string className = FullClassName(named.name);

    // The component is sought by its class before the change: "ImageButton as
    // LongPressImageButton" claims an ImageButton, and then gives it the new tag.
    ContentNode* component = Claim(className, named.number);
    if (as != heading.npos) {
      if (!component) throw ContentError("The template has no {} whose class could change.", heading.substr(0, as));
      component->tag = FullClassName(heading.substr(as + As.size()));
      component->origin = fields.origin;
    }
    if (!component) component = &Add(className, fields.origin);
    // A bare value or list has no named fields for the loop below, so it is spelled out first, by
    // the class that the component has now, after any "as".
    if (fields.form == Form::Scalar || fields.form == Form::List) {
      SpellOutFirstField(fields, LookUpComponentClass(component->tag));
    }
    for (const ContentNode& field : fields.children) component->Put(field);
  }

 private:
  /// Without a number, each of the template's components is taken once.
  ContentNode* Claim(const std::string& className, std::optional<int> number) {
    int seen = 0;
    for (std::size_t i = 0; i < components.size(); ++i) {
      // If the template has two Labels, a first "Label" takes one, a second takes the other, and a
      // third finds none, so that Merge adds one. "Label#2" counts just the Labels and gives the
      // second, taken or not.
      if (components[i].tag != className || !(number ? ++seen == *number : open[i])) continue;
      open[i] = false;
      return &components[i];
    }
    return nullptr;
  }

  ContentNode& Add(const std::string& className, const std::shared_ptr<const Origin>& origin) {
    // A UiRect goes to the front, anything else to the end. The new component counts as taken, so
    // another "Label" in the same list adds one more instead of merging into it.
    const std::size_t index = className == "UiRect" ? 0 : components.size();
    open.insert(open.begin() + index, false);
    return *components.insert(components.begin() + index, {.form = Form::Map, .tag = className, .origin = origin});
  }

  std::vector<ContentNode>& components;
  // Runs in step with the components, and is true for those of the template that no heading has
  // taken yet.
  std::vector<bool> open;
};

}  // namespace

void TreeExpander::ExpandAll() {
  for (auto& [bundle, assets] : sources.bundles) {
    for (auto& [name, asset] : assets) ExpandAsset(asset);
  }
  // Overlays go only now, since any asset may need one until the last is expanded.
  for (auto& [bundle, assets] : sources.bundles) {
    std::erase_if(assets, [](const auto& named) { return named.second.tag == OverlayTag; });
  }
}

void TreeExpander::ExpandAsset(ContentNode& asset) {
  if (finished.contains(&asset) || asset.tag == OverlayTag) return;
  // An asset that is begun but not finished is still being expanded further up the call stack. If
  // A builds on B and B on A, the second call for A throws, and CopyOfTemplate records that where
  // B names A.
  if (!begun.insert(&asset).second) throw ContentError("\"{}\" builds on itself by way of this template.", asset.key);
  if (asset.tag.empty()) asset.tag = TreeReader::TemplateTag;
  ExpandWithin(asset, asset.key);
  finished.insert(&asset);
}

void TreeExpander::ExpandWithin(ContentNode& node, const std::string& place) {
  // A node that is no tree is only searched for trees. Each one found starts with an empty path,
  // as it is a root of its own.
  if (!TreeReader::Reads(node)) {
    for (ContentNode& child : node.children) ExpandWithin(child, place);
    return;
  }
  // The result is built apart, because LayOver reads the node while it fills the result. It sets
  // key and origin but no tag, so the tag is carried over here.
  ContentNode tree = ContentNode::Map("");
  LayOver(tree, node, {place});
  tree.tag = node.tag;
  node = std::move(tree);
}

void TreeExpander::LayOver(ContentNode& object, ContentNode& written, const Place& place) {
  // What comes later wins: first the template, then the overlays in their order, then what the
  // object itself writes. A template replaces the object outright, so a child that names one loses
  // what it had inherited.
  if (const ContentNode* name = written.Find("template")) object = CopyOfTemplate(*name, place);
  if (const ContentNode* names = written.Find("overlays")) {
    for (const ContentNode& name : names->form == Form::Scalar ? std::vector{*names} : names->children) {
      LayOverlayOver(object, name, place);
    }
  }
  // The copy and the overlays brought along their own key and origin, so these are set after them.
  // Otherwise a child would bear the name of its overlay.
  object.key = written.key;
  object.origin = written.origin;
  if (!Expect(written, Form::Map, place, "an object, as a map")) return;
  LayComponentsOver(object, written, place);
  for (ContentNode& entry : written.children) {
    if (entry.key == "children") {
      LayChildrenOver(object, entry, place);
    } else if (std::ranges::count(ExpandedKeys, entry.key) == 0) {
      object.Put(entry);
    }
  }
  // Both steps reach into components and children, so these must be complete. "set" comes last and
  // has the final word.
  if (ContentNode* parts = written.Find("within")) LayDescendantsOver(object, *parts, place);
  if (ContentNode* fields = written.Find("set")) SetFields(object, *fields, place);
}

ContentNode TreeExpander::CopyOfTemplate(const ContentNode& name, const Place& place) try {
  // The name is resolved from the bundle in which it was written, which may differ from that of
  // the tree being expanded.
  const QualifiedName asset = sources.Resolve(name.text, name.origin->bundle);
  ContentNode* source = sources.Find(asset);
  // The source must be in its finished form before it is copied. This returns at once if it
  // already is.
  if (source) ExpandAsset(*source);
  ContentNode copy = source ? *source : ContentNode::FromJson(sources.Built(asset.bundle).Entry(asset.name));
  if (!TreeReader::Reads(copy)) throw ContentError("Expected a template, but \"{}\" is a {}.", name.text, copy.tag);
  copy.tag.clear();
  Transplant(copy, place.path, name.origin);
  return copy;
} catch (const ContentError& error) {
  // With an empty map in place of the template, the rest of the object is still laid and checked.
  sources.mistakes.AddMissingTemplate(*name.origin, place.Text() + ": template", error.what());
  return ContentNode::Map("");
}

void TreeExpander::LayOverlayOver(ContentNode& object, const ContentNode& name, const Place& place) try {
  const ContentNode* source = sources.Find(sources.Resolve(name.text, name.origin->bundle));
  if (!source || source->tag != OverlayTag) throw ContentError("Expected an !Overlay, but \"{}\" is none.", name.text);
  if (!begun.insert(source).second) throw ContentError("\"{}\" is laid over itself.", name.text);
  // Transplant and LayOver may change what they are given, and the overlay must stay as written
  // for its next use.
  ContentNode copy = *source;
  Transplant(copy, place.path, name.origin);
  LayOver(object, copy, place);
  // An overlay may be laid over many objects, so it counts as begun only while it is being laid.
  begun.erase(source);
} catch (const ContentError& error) {
  sources.mistakes.AddMissingTemplate(*name.origin, place.Text() + ": overlays", error.what());
}

void TreeExpander::LayComponentsOver(ContentNode& object, ContentNode& written, const Place& place) {
  ContentNode *rect = written.Find("rect"), *list = written.Find("components");
  if (!rect && !list) return;
  // One merger serves both "rect" and the list, so what one heading has taken stays taken for the
  // next.
  ComponentMerger merger(Section(object, "components", Form::List));
  const auto merge = [&](const std::string& heading, ContentNode fields) {
    ExpandWithin(fields, place.Text() + ": " + heading);
    try {
      merger.Merge(heading, fields);
    } catch (const ContentError& error) {
      sources.mistakes.Add(*fields.origin, place.Text(), error.what());
    }
  };

  if (rect && Expect(*rect, Form::Map, place, "a map with the fields of UiRect")) merge("UiRect", *rect);
  if (!list || !Expect(*list, Form::List, place, "a list of components, each behind a dash")) return;
  for (const ContentNode& item : list->children) {
    if (item.form == Form::Scalar) {
      merge(item.text, {.origin = item.origin});
    } else if (item.form == Form::Map && item.children.size() == 1) {
      merge(item.children[0].key, item.children[0]);
    } else {
      sources.mistakes.Add(*item.origin, place.Text(),
                           R"(Expected one component, as in "- Label: { size: 48 }". Fields on lines of their own )"
                           "are indented deeper than the component's name.");
    }
  }
}

void TreeExpander::LayChildrenOver(ContentNode& object, ContentNode& written, const Place& place) {
  if (!Expect(written, Form::Map, place, "a map from the names of children to objects")) return;
  std::vector<ContentNode>& children = Section(object, "children", Form::Map);
  // The names are copied before the loop, which adds and removes children.
  std::vector<std::string> inherited;
  for (const ContentNode& child : children) inherited.push_back(child.key);

  for (ContentNode& entry : written.children) {
    const Place within{place.asset, place.path + "/" + entry.key};
    const auto child = std::ranges::find(children, entry.key, &ContentNode::key);
    // Where children are inherited, an entry with nothing behind it removes one; elsewhere it is
    // an empty object. If the template has just a Title, "Title:" removes it, "Body:" is a
    // mistake, and "Body: {}" adds an empty Body.
    if (entry.form != Form::Empty || inherited.empty()) {
      LayOver(child != children.end() ? *child : children.emplace_back(ContentNode::Map("")), entry, within);
    } else if (child != children.end()) {
      children.erase(child);
    } else {
      sources.mistakes.Add(*entry.origin, within.Text(),
                           "The template has no such child to remove; an empty object is written {}." +
                               DidYouMean(entry.key, inherited));
    }
  }
}

void TreeExpander::LayDescendantsOver(ContentNode& object, ContentNode& written, const Place& place) {
  if (!Expect(written, Form::Map, place, "a map from the names of objects below to what is laid over them")) return;
  for (const ContentNode& entry : written.children) {
    try {
      for (ContentNode* target : ObjectsAt(object, entry.key)) {
        // Each target gets its own copy. LayOver writes the key onto the target, which has to keep
        // its name rather than take the key from "within".
        ContentNode overlay = entry;
        overlay.key = target->key;
        LayOver(*target, overlay, {place.asset, place.path + PathDownTo(*target, object)});
      }
    } catch (const ContentError& error) {
      sources.mistakes.Add(*entry.origin, place.Text() + ": within", error.what());
    }
  }
}

void TreeExpander::SetFields(ContentNode& object, ContentNode& written, const Place& place) {
  if (!Expect(written, Form::Map, place, "a map from fields to values, as in \"set: { Title.text: Hello }\"")) return;
  // A value may hold trees itself, and these must be in their plain form before they are written
  // into the object.
  ExpandWithin(written, place.Text() + ": set");
  for (const ContentNode& entry : written.children) {
    try {
      SetSingleField(object, entry);
    } catch (const ContentError& error) {
      sources.mistakes.Add(*entry.origin, place.Text() + ": set", error.what());
    }
  }
}

bool TreeExpander::Expect(const ContentNode& node, Form form, const Place& place, const std::string& what) {
  // Nothing behind a key passes for any form, and the callers then find no entries in it.
  if (node.form == form || node.form == Form::Empty) return true;
  sources.mistakes.Add(*node.origin, place.Text(), "Expected " + what + ".");
  return false;
}

}  // namespace Pelzo
