#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "base/container.h"
#include "base/date_time.h"
#include "base/observable.h"
#include "game/util/disposables.h"

namespace QX {

class SaveGate;
class ServerCopy;
struct UserData;

// What became of a document that was damaged on the disk.
enum class SaveDamage { None, Recovered, Lost };

// Keeps the player's document on the device: writes it after moments of note, when the game is left and twice
// a minute, as far as the SaveGate allows, and reads it for the title and for the game scene. A text that
// cannot be read is put aside before anything is written in its place.
class UserDataSaveManager : public base::IInitializable {
  public:
    static constexpr const char* Key = "UserData";
    static inline UserDataSaveManager* Instance = nullptr;

    UserDataSaveManager(UserData& userData, SceneDisposable& sceneDisposable, SaveGate& gate);
    ~UserDataSaveManager() override;

    void Initialize() override;
    // What Initialize does with the events of the application.
    void SaveWhenLeft(base::Observable<bool> paused, base::Observable<bool> focused,
                      base::Observable<base::Unit> quitting);

    // Several changes that belong together, of which some save by themselves: they are written once, when
    // this ends. Otherwise a program that is killed in between would keep only the first of them.
    [[nodiscard]] base::Subscription Together();

    // These tell whether it lies on the device now.
    bool Save();
    static bool Save(const std::string& json);
    // Stores another document on the way back to the title. The one that the scene holds is saved nowhere any
    // more, so that a pause before the scene ends cannot write it over the new one.
    bool Replace(const std::string& json);

    bool IsReplaced() const;

    // The stored document, or a new player's when there is none that can be read: it must not take the place
    // of the server's copy unasked.
    static std::unique_ptr<UserData> Load(ServerCopy& copy, bool init);
    static std::unique_ptr<UserData> Load(std::string_view json);  // null when it cannot be read
    static std::unique_ptr<UserData> InitUserData() { return Load("{}"); }
    static bool ExistSaveData();

    // For the title, before the copies are compared. A repair of the store is told until it is forgotten.
    static SaveDamage FindDamage(ServerCopy& copy);
    static void ForgetRepair();

    // The document that a login brings; null when the server has none, or one that nobody can read.
    static std::unique_ptr<UserData> LoadServerCopy(std::string_view json);
    static bool IsFromNewerProgram(std::string_view json);

    // Looks into a stored document without trusting the rest of it. 0 and the minimum when they fail.
    static int GetSaveUserDataVersion();
    static base::DateTime GetSaveDateTime(std::string_view json);

  private:
    static bool KeepUnreadableText();
    static void ProtectUnreadable(const std::string& text);

    UserData& userData_;
    SceneDisposable& sceneDisposable_;
    SaveGate& gate_;
    int together_ = 0;
    bool isSavePutOff_ = false;
    base::Subscription asked_;
    static inline bool hasUnreadableText_ = false;  // in the store, and not put aside yet
};

}  // namespace QX
