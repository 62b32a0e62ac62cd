#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Object;
class Scene;

// An authored tree of objects: a scene or a reusable piece of one, read from content/scenes/<name>.json or
// content/templates/<path>.json. Checked when it is loaded: an unknown component, field, sprite, term or
// path is an error that names the file and the place in it.
//
//   {"name": "CloseButton", "active": true,
//    "rect": {"anchors": [1,1,1,1], "pivot": [1,1], "position": [-20,-20], "size": [96,96], "scale": 1, "rotation": 0},
//    "components": [{"type": "Image", "Sprite": "UI/ButtonClose"}, {"type": "Button"}],
//    "children": [
//      {"use": "Widgets/Label", "name": "Title",            // another template; its root takes these overrides
//       "rect": {...}, "set": {"Text": {"Text": "Hi"}, "Icon:Image": {"Sprite": "UI/IconCoin"}}}]}
//
// "stretch": [left,bottom,right,top] in "rect" is short for anchors 0..1 with these margins.
// "set" maps a component (on the root, or "child/path:Component") to fields. References to objects or components
// are paths inside the template: "Panel/Title", "" the root itself, "../" the parent.
class Template {
  public:
    virtual ~Template() = default;
    virtual const std::string& Path() const = 0;
};

// All templates of the content folder, each read once.
class TemplateLibrary {
  public:
    explicit TemplateLibrary(std::string contentFolder);
    ~TemplateLibrary();
    const Template* Find(std::string_view path);  // null when missing (logged once); throws on a faulty one
    // A copy below `parent` (active as authored), injected with the scene's container.
    Object& Instantiate(const Template& source, Object& parent);
    Object* Instantiate(std::string_view path, Object& parent);  // null when missing
    // Reads every file of the folder and tells all faults.
    std::vector<std::string> CheckAll();

  private:
    struct Files;
    std::unique_ptr<Files> files_;
};

}  // namespace engine
