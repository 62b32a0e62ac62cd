/*
 * Looks for content that refers to something that does not exist, and records what it finds as
 * fault messages. The template library checks its own templates once the baked sprites are loaded.
 * A walk over the JSON of screens looks up row ids and view names and finds untranslated texts,
 * and table cells that name a template are matched with files on disk. The three functions pass
 * nothing to each other; they only add to the faults they are given.
 */
#include <algorithm>
#include <cctype>

#include "check_content/checks.h"
#include "engine/core/scene.h"
#include "engine/core/template.h"
#include "engine/draw/atlas.h"
#include "game/data/tables/cell_tests.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"
#include "game/data/tables/story_rows.h"

namespace QX {

void CheckTemplates(const ContentFolders& folders, ContentFaults& faults) {
    // Declared before templates, which is given its address, so that it is destroyed after it.
    engine::SpriteLibrary sprites(nullptr);
    sprites.LoadFolder(folders.Baked / "atlases");
    engine::TemplateLibrary templates(folders.Content, &sprites);
    engine::Scene scratch("Check");
    for (std::string& fault : templates.CheckAll(scratch.Root())) faults.insert(std::move(fault));
}

// What components name by number or by a name of their own: rows of tables, views, texts.
void CheckComponents(const ContentFiles& files, ContentFaults& faults) {
    // A missing field and one that is not text both give an empty string, so callers need only one
    // test.
    const auto textOf = [](const base::JsonValue& component, std::string_view field) {
        const auto value = component.Find(field);
        return value && value->IsText() ? value->AsText() : "";
    };
    std::set<std::string> views;
    const auto check = [&](const base::JsonValue& value) {
        // row is auto because each lookup is a lambda of its own type. A QuestId of 7 is a fault
        // when NormalQuestRow has no row 7.
        const auto isMissing = [&](std::string_view field, auto row) {
            return value.IsNumber() && value.Key() == field && !row(value.AsInteger<int>());
        };
        if (isMissing("QuestId", [](int id) { return GameTables::Get<NormalQuestRow>(id); }) ||
            isMissing("DataType", [](int id) { return GameTables::Get<ChangeableObjectRow>(id); }))
            faults.insert(value.Path() + ": no row " + value.ToText());
        if (const std::string view = textOf(value, "ViewName"); !view.empty() && !views.contains(view))
            faults.insert(value.Path() + ".ViewName: no view \"" + view + "\"");
        const std::string& key = value.Key();
        // Only letters make a text a fault: "100%" passes, "Level 5" does not.
        const bool isText = textOf(value, "type") == "Text" || key == "Text" || key.ends_with(":Text");
        if (isText &&
            std::ranges::any_of(textOf(value, "Text"), [](unsigned char c) { return std::isalpha(c); }))
            faults.insert(value.Path() + ".Text: a text in one language; it needs a Term");
    };
    const auto eachScreen = [&](const auto& visit) {
        for (const ContentFile& file : files)
            // Developers read English.
            if ((file.IsIn("templates/") && !file.IsIn("templates/DevTools/")) || file.IsIn("scenes/"))
                EachValue(file.Text->Root(), visit);
    };
    // Needs a full pass of its own before check runs, since a component may name a view that a
    // later file declares.
    eachScreen([&](const base::JsonValue& value) {
        if (textOf(value, "type") == "UIView") views.insert(textOf(value, "ViewName"));
    });
    eachScreen(check);
}

// What tables name of the screens and the grounds.
void CheckNamesInTables(const std::filesystem::path& content, TableFaults& faults) {
    // An empty result means no fault, and an empty name passes as "none". The folder "Areas" and
    // the name "Farm" lead to templates/OutGame/Areas/Farm.json.
    const auto need = [&](const std::string& folder, const std::string& name) {
        const std::string file = "templates/OutGame/" + folder + "/" + name + ".json";
        return name.empty() || std::filesystem::exists(content / file) ? "" : "there is no " + file;
    };
    using CellTests::Rows;
    Rows<LocalEventRow>("LocalEvent", faults)
        .Check("MarkAreaKey", [&](const LocalEventRow& row) { return need("Areas", row.MarkAreaKey); })
        .Check("OpenQuestMark",
               [&](const LocalEventRow& row) { return need("GamePools", row.OpenQuestMark); })
        .Check("EnterEventMark",
               [&](const LocalEventRow& row) { return need("GamePools", row.EnterEventMark); });
    Rows<ChangeableObjectRow>("ChangeableObject", faults)
        .Check("AfterFX", [&](const ChangeableObjectRow& row) {
            // One cell lists several effects, so their messages are joined; the string stays empty
            // when all of them exist.
            std::string missing;
            for (const std::string& effect : row.AfterFX) missing += need("GamePools", effect);
            return missing;
        });
    Rows<ShopRow>("Shop", faults).Check("PrefabName", [&](const ShopRow& row) {
        return need("GamePools", row.PrefabName);
    });
    Rows<Shop_InAppRow>("Shop_InApp", faults).Check("PrefabName", [&](const Shop_InAppRow& row) {
        return need("GamePools", row.PrefabName);
    });
}

}  // namespace QX
