/*
 * Writes a container's text to its file in Folder, which must be set before.
 */
#include "game/data/data_container_base.h"

#include <stdexcept>

#include "base/write_file.h"

namespace QX {

void DataContainerBase::SaveDataToTextFile() {
    const std::filesystem::path path = Folder / FileName;
    if (!base::ReplaceFile(path, ToText())) throw std::runtime_error("cannot write " + path.string());
}

}  // namespace QX
