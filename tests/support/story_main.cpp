/*
 * Plays the story file named on the command line and turns its outcome into the exit code: 0 if
 * all went well, else 1. With --controls, TapEachControl plays it once to list the controls in
 * reach at the end, then once more for each, because a tap changes the game.
 */
#include <filesystem>
#include <iostream>
#include <memory>
#include <sstream>

#include "base/read_file.h"
#include "tests/support/controls.h"
#include "tests/support/story.h"

namespace {

struct StoryFile {
    std::string folder, text;
    Story::Pictures pictures;
    std::unique_ptr<Story> Begin(std::ostream& out) const {
        return std::make_unique<Story>(out, folder, text, pictures);
    }
};

// Plays the story anew for each control that is in reach at its end, and taps that one.
bool TapEachControl(const StoryFile& file) {
    std::vector<std::string> controls;
    {
        // The braces end this game before the loop begins the next one.
        const auto story = file.Begin(std::cout);
        if (!story->Play()) return false;
        controls = ControlsInReach(story->Game());
    }
    // A story that ends with no control in reach fails as well.
    bool isAllAlive = !controls.empty();
    for (size_t i = 0; i < controls.size(); ++i) {
        // Only the first play is told; the repeats would say the same again.
        std::ostringstream unheard;
        const auto story = file.Begin(unheard);
        if (!story->Play()) return false;
        // The place in the list is all that names the control, so each play must end with the same
        // list.
        const std::string change = TapAndWatch(story->Game(), i);
        std::cout << controls[i] << ": " << (change.empty() ? "LEADS NOWHERE" : change) << std::endl;
        isAllAlive = isAllAlive && !change.empty();
    }
    return isAllAlive;
}

}  // namespace

int main(int count, char** words) {
    const std::string_view option = count == 3 ? words[1] : "";
    const bool withControls = option == "--controls";
    if (count != 2 && !withControls && option != "--no-pictures") {
        std::cerr << "use: story [--no-pictures | --controls] FILE\n"
                     "--no-pictures: passes over them, which is much quicker\n"
                     "--controls: the same, and each control in reach at the end must lead somewhere\n"
                     "The file has one command a line:\n"
                  << Story::Help();
        return 1;
    }
    const char* const name = words[count - 1];
    const auto lines = base::ReadFile(name);
    if (!lines) {
        std::cerr << "story: there is no file '" << name << "'\n";
        return 1;
    }
    // Either option skips the pictures.
    const auto pictures = option.empty() ? Story::Pictures::Taken : Story::Pictures::Skipped;
    const StoryFile file{std::filesystem::path(name).parent_path(), *lines, pictures};
    return (withControls ? TapEachControl(file) : file.Begin(std::cout)->Play()) ? 0 : 1;
}
