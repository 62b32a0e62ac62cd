/*
 * Checks the folders fixed at build time, prints one fault a line and returns 1 if there are any.
 */
#include <cstdio>

#include "check_content/check_content.h"

int main() {
    const QX::ContentFaults faults = QX::CheckContent({PROJECT "/content", BAKED, PROJECT "/src/game"});
    for (const std::string& fault : faults) std::printf("%s\n", fault.c_str());
    std::printf(faults.empty() ? "content: all well\n" : "content: %zu faults\n", faults.size());
    return faults.empty() ? 0 : 1;
}
