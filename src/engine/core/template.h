#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace base {
class Container;
}

namespace engine {

class Object;
class SpriteLibrary;

// An authored tree of objects: a scene or a reusable piece of one, read from content/scenes/<name>.json or
// content/templates/<path>.json. Checked when it is loaded: an unknown component, field, sprite, term or
// path is an error that names the file and the place in it.
//
//   {"name": "CloseButton", "active": true,
//    "rect": {"anchors": [1,1,1,1], "pivot": [1,1], "position": [-20,-20], "size": [96,96],
//             "scale": 1, "rotation": 0},
//    "components": [{"type": "Image", "Sprite": "UI/ButtonClose"}, {"type": "Button"}],
//    "children": [
//      {"use": "Widgets/Label", "name": "Title",  // another template, with changes to it
//       "rect": {...}, "set": {"Text": {"Text": "Hi"}, "Icon:Image": {"Sprite": "UI/IconCoin"}}}]}
//
// "stretch": [left,bottom,right,top] in "rect" is short for anchors 0..1 with these margins.
// "set" maps a component (on the root, or "child/path:Component") to fields; "child/path:rect" and
// "child/path:active" change the child itself. In "set", paths start at the template that says "set".
// References to objects or components are paths inside the template: "Panel/Title", "" the root itself, "../"
// the parent.
class Template {
  public:
    virtual ~Template() = default;
    virtual const std::string& Path() const = 0;
};

// All templates of the content folder, each read once.
class TemplateLibrary {
  public:
    explicit TemplateLibrary(std::string contentFolder, SpriteLibrary* sprites = nullptr);
    ~TemplateLibrary();
    const Template* Find(std::string_view path);  // null when missing (logged once); throws on a faulty one
    const Template* FindScene(std::string_view name);
    // A copy below `parent` (active as authored), injected with the scene's container or the given one.
    Object& Instantiate(const Template& source, Object& parent, base::Container* container = nullptr);
    // Null when missing.
    Object* Instantiate(std::string_view path, Object& parent, base::Container* container = nullptr);
    // Gives an object that is held the template's place, components and children; its name stays.
    void Fill(const Template& source, Object& object);
    // Builds every file of the folder once below `scratch`, without waking anything, and tells all faults.
    std::vector<std::string> CheckAll(Object& scratch);

  private:
    struct Files;
    std::unique_ptr<Files> files_;
};

}  // namespace engine
