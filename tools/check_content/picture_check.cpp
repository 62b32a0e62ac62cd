/*
 * Checks that pictures named by tables and balances are in the baked atlases, that furniture is
 * drawn where its slot lies, and that every sound id but None is known to the audio. PictureCheck
 * reads all picture names once, and its tests then answer with an empty text for a good cell or
 * with the fault. Faults of tables are gathered first and passed on by Tell; those of balances and
 * sounds have no table and go straight into the set.
 */
#include <cmath>
#include <limits>
#include <regex>

#include "base/enum_names.h"
#include "base/read_file.h"
#include "check_content/checks.h"
#include "engine/audio/audio.h"
#include "engine/draw/atlas.h"
#include "game/data/economy/balances.h"
#include "game/data/tables/cell_tests.h"
#include "game/data/tables/item_rows.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"
#include "game/data/tables/story_rows.h"
#include "game/sound/sound_ids.h"

namespace QX {

namespace {

using CellTests::Rows;

// A name is unique over all atlases, those in bundles too.
std::set<std::string, std::less<>> ReadPictures(const std::filesystem::path& atlases) {
    std::set<std::string, std::less<>> names;
    engine::SpriteLibrary sprites(nullptr);
    for (const auto& folder : {atlases, atlases / "bundles"}) {
        sprites.LoadFolder(folder);
        for (const auto& entry : std::filesystem::directory_iterator(folder))
            if (entry.path().extension() == ".json")
                for (const std::string_view name : sprites.NamesOf(entry.path().stem().string()))
                    names.emplace(name);
    }
    return names;
}

class PictureCheck {
  public:
    PictureCheck(const ContentFolders& folders, TableFaults& faults)
        : art_(folders.Content / "art"),
          pictures_(ReadPictures(folders.Baked / "atlases")),
          faults_(faults) {}

    void Run() {
        Rows<ItemRow>("Item", faults_).Check("Name", [&](const ItemRow& row) { return Need(row.Name); });
        Rows<NormalQuestRow>("NormalQuest", faults_).Check("Actor", [&](const NormalQuestRow& row) {
            return Need(row.Actor);
        });
        Rows<EventQuestLemonTreeRow>("EventQuestLemonTree", faults_)
            .Check("Actor", [&](const EventQuestLemonTreeRow& row) { return Need(row.Actor); });
        // Only the first picture of a character is asked for. An empty Illust is not excused by
        // Need, since it becomes "_1" here.
        Rows<CharacterRow>("Character", faults_).Check("Illust", [&](const CharacterRow& row) {
            return Need(row.Illust + "_1");
        });
        Rows<ShopRow>("Shop", faults_).Check("ItemIcon", [&](const ShopRow& row) {
            return Need(row.ItemIcon);
        });
        Rows<Shop_InAppRow>("Shop_InApp", faults_).Check("ItemIcon", [&](const Shop_InAppRow& row) {
            return Need(row.ItemIcon);
        });
        Rows<ChangeableObjectRow>("ChangeableObject", faults_)
            .Check("DefaultImages",
                   [&](const ChangeableObjectRow& row) { return NeedAll(row.DefaultImages); })
            .Check("DefaultAfterImages",
                   [&](const ChangeableObjectRow& row) { return NeedAll(row.DefaultAfterImages); });
        // Room 3 needs "EpisodeBG_3" and "Img_episode_3".
        Rows<EpisodeListRow>("EpisodeList", faults_).Check("id", [&](const EpisodeListRow& row) {
            const std::string room = std::to_string(row.id);
            return NeedAll({"EpisodeBG_" + room, "Img_episode_" + room});
        });
        Rows<EpisodeRow>("Episode", faults_)
            .Check(
                "slotCategory",
                [&](const EpisodeRow& row) { return Need("SlotIcon_" + std::to_string(row.slotCategory)); })
            .Check("slotID", [&](const EpisodeRow& row) { return Furniture(row); });
    }

    // They are named in the source.
    void RunBalances(ContentFaults& faults) {
        for (const Balance& balance : Balance::All()) {
            // Tries each bound in Greatest and then the largest int, so that the picture for
            // counts above the last bound is asked for as well.
            std::vector<int> counts(balance.Greatest.begin(), balance.Greatest.end());
            counts.push_back(std::numeric_limits<int>::max());
            for (const int count : counts) {
                const std::string picture = balance.PictureOf(count);
                // Drops what stands before the first slash: "a/b" becomes "b". Without a slash
                // find gives npos, npos + 1 wraps to 0, and the whole name stays.
                if (const std::string fault = Need(picture.substr(picture.find('/') + 1)); !fault.empty())
                    faults.insert("balances.cpp: " + std::string(balance.Name) + ": " + fault);
            }
        }
    }

  private:
    // An empty name and "0" both mean that no picture is wanted, and pass.
    std::string Need(const std::string& name) {
        return name.empty() || name == "0" || pictures_.contains(name) ? "" : "no picture \"" + name + "\"";
    }
    // Tells only the first missing picture; the next shows once that one is there.
    std::string NeedAll(const std::vector<std::string>& names) {
        for (const std::string& name : names)
            if (std::string fault = Need(name); !fault.empty()) return fault;
        return "";
    }

    // The game puts the middle of a drawing at the slot's place; drawings have the room's coordinates.
    std::string Furniture(const EpisodeRow& row) {
        constexpr int clearAway = 1, slotsOfRoom = 100;
        // Slot 1203 is number 3 of room 12, and its pictures start at 12 * 1000 + 3 * 10 = 12030.
        const int room = row.slotID / slotsOfRoom;
        const int first = room * 1000 + row.slotID % slotsOfRoom * 10;
        // For slot 1203 this goes from 12030 to 12033, or from 12031 if there is no default image.
        // A slot of category 1 has at most 12030 itself, and nothing to check without a default
        // image.
        for (int id = row.hasDefaultImage ? first : first + 1;
             id <= (row.slotCategory == clearAway ? first : first + 3); ++id) {
            // The default image has no icon, so only the ids after the first are asked for one.
            if (std::string fault = id == first ? "" : Need(std::to_string(id) + "_icon"); !fault.empty())
                return fault;
            const std::string name = std::to_string(id) + "_img";
            // For 12031 this is svg/episodeatlas_12/12031_img.svg in the art folder.
            const auto drawing =
                base::ReadFile(art_ / "svg" / ("episodeatlas_" + std::to_string(room)) / (name + ".svg"));
            if (!drawing) return "no drawing \"" + name + "\"";
            // Static, so that the pattern is compiled once and not for each drawing.
            static const std::regex view(R"re(viewBox="(\S+) (\S+) (\S+) (\S+)")re");
            std::smatch box;
            if (!std::regex_search(*drawing, box, view)) return "\"" + name + "\" has no view box";
            // The view box holds left, top, width and height, so "100 200 50 80" has its middle at
            // 125, 240.
            const double x = std::stod(box[1]) + std::stod(box[3]) / 2,
                         y = std::stod(box[2]) + std::stod(box[4]) / 2;
            // In a drawing y grows downwards and in iconPos upwards, hence the plus: a middle of
            // 125, 240 fits an iconPos of 125, -240. A distance of up to 1 is let pass.
            if (std::hypot(x - row.iconPos[0], y + row.iconPos[1]) > 1)
                return "\"" + name + "\" is drawn for another iconPos";
        }
        return "";
    }

    std::filesystem::path art_;
    std::set<std::string, std::less<>> pictures_;
    TableFaults& faults_;
};

// Asks for each value of the enum by its name, so renaming a value also changes the sound that is
// looked for.
template <class Id>
void CheckIds(const engine::Audio& audio, ContentFaults& faults) {
    for (const Id id : base::AllValues<Id>())
        if (const std::string name(base::NameOf(id)); name != "None" && !audio.Knows(name))
            faults.insert("sounds: nothing sounds as " + name);
}

}  // namespace

void CheckPictures(const ContentFolders& folders, ContentFaults& faults) {
    // The check keeps a reference to this, so Tell has to wait until Run is through.
    TableFaults found;
    PictureCheck check(folders, found);
    check.Run();
    check.RunBalances(faults);
    Tell(found, faults);
}

void CheckSounds(const ContentFolders& folders, ContentFaults& faults) {
    // Silent, since the audio is only asked which names it knows.
    const engine::Audio audio(folders.Baked / "sounds", engine::AudioOutput::Silent);
    CheckIds<SFX>(audio, faults);
    CheckIds<LobbySFX>(audio, faults);
    CheckIds<BGM>(audio, faults);
}

}  // namespace QX
