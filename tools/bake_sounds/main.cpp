// Synthesises every sound of the game. Does nothing for a sound whose recipe and instruments have not
// changed.
//
//   bake_sounds --source FOLDER --out FOLDER

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>
#include <string>

#include "common/in_parallel.h"
#include "common/read_file.h"
#include "fields.h"
#include "mix.h"
#include "ogg_file.h"
#include "score.h"

namespace {

namespace fs = std::filesystem;
using nlohmann::json;
using sound::Fields;

// Targets for Master, to which a recipe's "loudness" is added: -12 dB is a root mean square of
// about 0.25, -26 dB about 0.05, and an effect with loudness 3 aims at -9 dB.
constexpr double effectDecibels = -12;
constexpr double musicDecibels = -26;
constexpr const char* recordName = "baked.json";  // what each sound was made of

struct Recipe {
    std::string id;
    json content;
    std::string file;  // for complaints
};

sound::Instruments ReadInstruments(const fs::path& file) {
    sound::Instruments instruments;
    Fields all(ReadJson(file), file.string());
    for (const std::string& name : all.OtherNames()) {
        instruments[name] = sound::ReadInstrument(all.Object(name));
    }
    return instruments;
}

std::vector<Recipe> ReadRecipes(const fs::path& source) {
    std::vector<Recipe> recipes;
    // The music first: it takes longest.
    if (fs::exists(source / "music")) {
        // The file name without its extension becomes the id: theme.json is baked to theme.ogg.
        for (const fs::directory_entry& entry : fs::directory_iterator(source / "music")) {
            recipes.push_back({entry.path().stem(), ReadJson(entry.path()), entry.path()});
        }
    }
    const fs::path effects = source / "effects.json";
    const json all = ReadJson(effects);
    for (const auto& [id, content] : all.items()) {
        recipes.push_back({id, content, effects.string() + ": " + id});
    }
    return recipes;
}

// "notes": what each instrument plays at which second.
void AddTimedNotes(Fields fields, std::vector<sound::Note>& notes) {
    for (const std::string& instrument : fields.OtherNames()) {
        // Only the parser's std::invalid_argument needs the place added; what Fields throws is a
        // std::runtime_error that already carries it and passes through.
        try {
            const auto timed = sound::ParseTimedNotes(fields.Text(instrument, ""), instrument);
            notes.insert(notes.end(), timed.begin(), timed.end());
        } catch (const std::invalid_argument& error) {
            fields.Fail(instrument + ": " + error.what());
        }
    }
}

void BakeSound(const Recipe& recipe, const sound::Instruments& instruments, const fs::path& out) {
    Fields fields(recipe.content, recipe.file);
    const bool loop = fields.Has("form");
    sound::Piece piece;
    if (loop) {
        piece = sound::ReadScore(fields);
    }
    const double loudness = fields.Number("loudness", 0);
    AddTimedNotes(fields.Object("notes"), piece.notes);
    fields.RefuseOthers();
    if (piece.notes.empty()) {
        fields.Fail("has no notes");
    }
    // Mix looks instruments up with at(), whose exception would not say which recipe is wrong.
    for (const sound::Note& note : piece.notes) {
        if (!instruments.contains(note.instrument)) {
            fields.Fail("no instrument is called \"" + note.instrument + "\"");
        }
    }
    sound::Stereo mix = sound::Mix(piece.notes, instruments, piece.seconds);
    sound::Master(mix, loop, loudness + (loop ? musicDecibels : effectDecibels));
    // A bake that is interrupted must not leave half a sound behind.
    const fs::path unfinished = out / (recipe.id + ".unfinished");
    sound::WriteOgg(unfinished, mix);
    // Within one folder the rename replaces an older .ogg in one step. An .unfinished file left by
    // an interrupted bake is deleted by RemoveOthers in a later one.
    fs::rename(unfinished, out / (recipe.id + ".ogg"));
}

// The game would go on playing what has no recipe any more.
void RemoveOthers(const fs::path& out, const json& baked) {
    // Collected first and removed afterwards, because it is unspecified whether a running
    // directory iterator notices deletions. Whatever is neither the record nor the .ogg of a
    // current recipe goes, so the folder must hold nothing else of value.
    std::vector<fs::path> others;
    for (const fs::directory_entry& entry : fs::directory_iterator(out)) {
        const fs::path file = entry.path().filename();
        if (file != recordName && (file.extension() != ".ogg" || !baked.contains(file.stem().string()))) {
            others.push_back(entry.path());
        }
    }
    for (const fs::path& file : others) {
        fs::remove(file);
    }
}

// Compares a fingerprint of each recipe with the recorded one and synthesises only what differs or
// has no .ogg. The record is written after the sounds and the removal: a run that ends earlier
// leaves the old fingerprints, and the changed sounds are due again.
void Bake(const fs::path& source, const fs::path& out) {
    fs::create_directories(out);
    const fs::path record = out / recordName;
    // A damaged record parses to a discarded value instead of throwing; that is no object, so
    // every sound is baked anew.
    const json before = fs::exists(record) ? json::parse(ReadFile(record), nullptr, false) : json::object();
    // The running program, which Linux offers under this path, and all instruments go into each
    // fingerprint, so a change to either bakes everything again.
    const std::string common = ReadFile("/proc/self/exe") + ReadFile(source / "instruments.json");
    const sound::Instruments instruments = ReadInstruments(source / "instruments.json");

    json now = json::object();
    std::vector<Recipe> changed;
    for (Recipe& recipe : ReadRecipes(source)) {
        // dump() writes sorted keys without the file's own spacing, so reformatting a recipe does
        // not count as a change.
        const size_t fingerprint = std::hash<std::string>{}(common + recipe.content.dump());
        now[recipe.id] = fingerprint;
        if (!before.is_object() || before.value(recipe.id, json()) != fingerprint ||
            !fs::exists(out / (recipe.id + ".ogg"))) {
            changed.push_back(std::move(recipe));
        }
    }
    // The calls share only the constant instruments, and each names its files after its own
    // recipe's id.
    InParallel(changed.size(), [&](size_t i) { BakeSound(changed[i], instruments, out); });
    RemoveOthers(out, now);
    if (now != before) {
        std::ofstream(record) << now.dump(1);
    }
    if (!changed.empty()) {
        std::printf("%zu sounds synthesised\n", changed.size());
    }
}

}  // namespace

int main(int argc, char** argv) {
    std::map<std::string, std::string> options;
    // Options come in pairs; a last argument without a partner is ignored.
    for (int i = 1; i + 1 < argc; i += 2) {
        options[argv[i]] = argv[i + 1];
    }
    if (!options.contains("--source") || !options.contains("--out")) {
        std::fprintf(stderr, "usage: bake_sounds --source FOLDER --out FOLDER\n");
        return 2;
    }
    try {
        Bake(options["--source"], options["--out"]);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "bake_sounds: %s\n", error.what());
        return 1;
    }
    return 0;
}
