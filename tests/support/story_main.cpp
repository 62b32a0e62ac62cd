#include <filesystem>
#include <fstream>
#include <iostream>

#include "tests/support/story.h"

int main(int count, char** words) {
    if (count != 2) {
        std::cerr << "use: story FILE\nwith one command a line:\n" << Story::Help();
        return 1;
    }
    std::ifstream lines(words[1]);
    if (!lines) {
        std::cerr << "story: there is no file '" << words[1] << "'\n";
        return 1;
    }
    std::string text{std::istreambuf_iterator<char>(lines), {}};
    Story story(std::cout, std::filesystem::path(words[1]).parent_path(), std::move(text));
    return story.Play() ? 0 : 1;
}
