/*
 * Loads authored JSON files into plans, caches them by file name and builds object trees from
 * them. A file is read once; templates it uses are loaded on the way and copied into its plan.
 * Building makes two passes over the plan: the first creates objects and components, the second
 * reads fields, which may refer to any of those objects. Instantiating holds the new object during
 * both passes and then releases it, while checking destroys it without a release.
 */
#include "engine/core/template.h"

#include <filesystem>
#include <map>
#include <sstream>

#include "base/log.h"
#include "base/read_file.h"
#include "engine/core/fields.h"
#include "engine/core/scene.h"
#include "engine/core/template_plan.h"

namespace engine {

namespace {

class LoadedTemplate final : public Template {
  public:
    LoadedTemplate(std::string path, std::string_view text, base::JsonReadOptions options)
        : path_(std::move(path)), document_(text, std::move(options)) {}
    const std::string& Path() const override { return path_; }

    ObjectPlan plan;
    bool complete = false;  // false while it is being read: then using it would never end
    base::JsonValue Root() const { return document_.Root(); }

  private:
    std::string path_;
    base::JsonDocument document_;  // the plan's values are places in it
};

// Appends components and children in plan order, which ReadFields relies on to find them again.
void CreateObjects(const ObjectPlan& plan, Object& object) {
    object.GetTransform().SetPlacement(plan.place);
    object.SetActive(plan.active);
    for (const ComponentPlan& component : plan.components)
        object.Attach(std::unique_ptr<Component>(component.kind->make()));
    for (const ObjectPlan& child : plan.children) CreateObjects(child, object.AddChild(child.name));
}

// Zero levels give the object itself. The count must not exceed the object's depth, as there is no
// check for a missing parent.
Object* Above(Object& object, int levels) {
    Object* place = &object;
    while (levels-- > 0) place = place->Parent();
    return place;
}

// After all objects exist, since fields refer to them. Components and children that it had before the plan
// come first.
void ReadFields(const ObjectPlan& plan, Object& object, FieldReading& reading) {
    // Counts back from the end: with one earlier component and two planned ones the size is 3, so
    // the planned ones start at index 1.
    const size_t first = object.Components().size() - plan.components.size();
    for (size_t i = 0; i < plan.components.size(); ++i) {
        Component& component = *object.Components()[first + i];
        for (const FieldPlan& field : plan.components[i].fields) {
            // Paths in a value start at the template that wrote it. With levelsUp 2, the scope is
            // the grandparent of the object that has the component.
            reading.scope = Above(object, field.levelsUp);
            ReadOrNote(field.value,
                       [&] { field.member->Read(plan.components[i].kind->record(component), field.value); });
        }
    }
    const size_t firstChild = object.ChildCount() - plan.children.size();
    for (size_t i = 0; i < plan.children.size(); ++i)
        ReadFields(plan.children[i], object.Child(firstChild + i), reading);
}

}  // namespace

// The documents keep a pointer to reading through their options, so this struct must stay at one
// address while they live.
struct TemplateLibrary::Files {
    std::filesystem::path folder;
    FieldReading reading;
    std::map<std::string, std::unique_ptr<LoadedTemplate>, std::less<>>
        loaded;  // null: there is no such file

    LoadedTemplate* Load(const std::string& file);
    const ObjectPlan& Use(const base::JsonValue& path);
    void Fill(const Template& source, Object& object);
};

LoadedTemplate* TemplateLibrary::Files::Load(const std::string& file) {
    // Also answers for missing files, which are therefore logged once, and for files still being
    // read, which Use tells apart by complete.
    if (const auto known = loaded.find(file); known != loaded.end()) return known->second.get();
    const std::optional<std::string> text = base::ReadFile(folder / (file + ".json"));
    if (!text) {
        base::LogError("There is no " + file + ".json");
        return loaded.emplace(file, nullptr).first->second.get();
    }
    base::JsonReadOptions options;
    options.Strict = true;
    options.Context = &reading;
    options.Source = file + ".json";
    // Entered before the plan is read, so that a cycle is noticed: if A uses B and B uses A, the
    // second request for A finds this incomplete entry and fails instead of recursing. Nested
    // loads add entries too, but map iterators and references stay valid.
    const auto place =
        loaded.emplace(file, std::make_unique<LoadedTemplate>(file, *text, std::move(options))).first;
    LoadedTemplate& made = *place->second;
    try {
        made.plan = ReadPlan(made.Root(), [this](const base::JsonValue& path) -> auto& { return Use(path); });
    } catch (...) {
        // An entry left behind would stay incomplete, and later uses would wrongly report that the
        // template uses itself.
        loaded.erase(place);
        throw;
    }
    // "templates/Widgets/Label" gets the name "Label". A template that uses this one copies the
    // plan afterwards and so inherits the name unless it gives its own.
    if (made.plan.name.empty()) made.plan.name = std::filesystem::path(file).filename();
    made.complete = true;
    return &made;
}

const ObjectPlan& TemplateLibrary::Files::Use(const base::JsonValue& path) {
    const LoadedTemplate* used = Load("templates/" + path.AsText());
    if (!used) path.Fail("there is no template '" + path.AsText() + "'");
    if (!used->complete) path.Fail("'" + path.AsText() + "' uses itself");
    return used->plan;
}

void TemplateLibrary::Files::Fill(const Template& source, Object& object) {
    // The cast is unchecked: source has to be a template obtained from Find or FindScene.
    const ObjectPlan& plan = static_cast<const LoadedTemplate&>(source).plan;
    CreateObjects(plan, object);
    ReadFields(plan, object, reading);
}

TemplateLibrary::TemplateLibrary(std::string contentFolder, SpriteLibrary* sprites)
    : files_(new Files{contentFolder, {*this, sprites}, {}}) {}

// Defined here because Files is an incomplete type in the header, where unique_ptr could not
// delete it.
TemplateLibrary::~TemplateLibrary() = default;

const Template* TemplateLibrary::Find(std::string_view path) {
    return files_->Load("templates/" + std::string(path));
}

const Template* TemplateLibrary::FindScene(std::string_view name) {
    return files_->Load("scenes/" + std::string(name));
}

void TemplateLibrary::Fill(const Template& source, Object& object) {
    files_->Fill(source, object);
}

Object& TemplateLibrary::Instantiate(const Template& source, Object& parent, base::Container* container) {
    Object& object = parent.AddChild(static_cast<const LoadedTemplate&>(source).plan.name);
    // Held before anything is attached; otherwise each component would be injected and refreshed
    // on its own, before its fields were read.
    object.Hold();
    try {
        files_->Fill(source, object);
    } catch (...) {
        // Removes the half-built object from the parent. Its components were not constructed yet,
        // so no OnDestroyed runs on them.
        object.Destroy();
        throw;
    }
    // The container given by the caller takes precedence over that of the parent's scene.
    object.Release(container ? *container : parent.GetScene().Container());
    return object;
}

Object* TemplateLibrary::Instantiate(std::string_view path, Object& parent, base::Container* container) {
    const Template* source = Find(path);
    return source ? &Instantiate(*source, parent, container) : nullptr;
}

std::vector<std::string> TemplateLibrary::CheckAll(Object& scratch) {
    std::vector<std::string> faults;
    files_->reading.faults = &faults;
    for (const char* kind : {"templates", "scenes"}) {
        const auto folder = files_->folder / kind;
        if (!std::filesystem::exists(folder)) continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            if (entry.path().extension() != ".json") continue;
            Object& object = scratch.AddChild("Check");
            object.Hold();
            try {
                // Yields the same key that Find and FindScene build, such as
                // "templates/Widgets/Label", so a file already loaded through another one comes
                // from the cache.
                const auto file = std::filesystem::relative(entry.path(), files_->folder).replace_extension();
                files_->Fill(*files_->Load(file), object);
            } catch (const std::exception& fault) {
                faults.push_back(fault.what());
            }
            // Runs after a fault as well, so no half-built object stays below scratch.
            object.Destroy();
        }
    }
    files_->reading.faults = nullptr;
    return faults;
}

}  // namespace engine
