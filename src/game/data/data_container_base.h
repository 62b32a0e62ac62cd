#pragma once

#include <filesystem>
#include <string>

namespace QX {

// A small cache that is kept in a file of its own beside the player's state.
class DataContainerBase {
  public:
    // Where such files lie: set once when the program starts.
    static inline std::filesystem::path Folder;

    DataContainerBase(bool compression, std::string fileName)
        : compression(compression), FileName(std::move(fileName)) {}
    virtual ~DataContainerBase() = default;

    bool IsDataReady() const { return isDataReady_; }
    // Replaces the file. Throws std::runtime_error when that fails: then the old file stands.
    virtual void SaveDataToTextFile();

  protected:
    virtual std::string ToText() const = 0;  // its content as JSON
    void SetDataReady(bool isReady) { isDataReady_ = isReady; }

    const bool compression;
    const std::string FileName;

  private:
    bool isDataReady_ = false;
};

}  // namespace QX
