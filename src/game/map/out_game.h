#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/task.h"
#include "engine/core/component.h"
#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "game/ui/home_map.h"
#include "game/util/game_time.h"

namespace QX {

class CameraManager;
class DialogueManager;
class GamePools;
class LobbyPlaces;
class MapManager;
class QuestMarkManager;
class UIViewManager;
struct UserData;
class WordBubble;

// The grounds around the cottage: the root of all that stands there, and of those who look after it. It
// belongs to the game scene, is active only while the player is there, and ends with the scene.
class OutGame final : public engine::Component, public IHomeMap, public GameTimeOffset {
  public:
    static inline OutGame* Instance = nullptr;
    static bool Exist() { return Instance != nullptr; }

    static base::Task<> AsyncLoadOutGame();  // reads its template ahead of the scene
    static void InstantiateOutGame(engine::Scene& scene);

    // Work for the player's next return to the grounds.
    void AddResetEvent(std::function<void()> action) { resetEvent_.push_back(std::move(action)); }
    void Reset() override;
    bool IsShown() const;    // the player is here
    bool IsCovered() const;  // by a view
    bool IsFree() const;     // by none, and the pointer is on the grounds

    // Shows the player a thing of an area, in its usual size. Null: there is none.
    engine::Object* CheckAndLoadOutGame(const std::string& areaKey, int index);

    engine::Object& Root() override { return GetObject(); }
    bool HasStarted() const override { return hasStarted_; }
    bool IsDialogueWaiting() const override;
    bool CancelChange() override;
    void Show(const std::string& areaKey, int index) override { CheckAndLoadOutGame(areaKey, index); }
    void ShowBed(const std::string& areaKey, int index) override;

    GamePools* gamePools = nullptr;
    MapManager* mapManager = nullptr;
    CameraManager* cameraManager = nullptr;
    DialogueManager* dialogueManager = nullptr;
    QuestMarkManager* questMarkManager = nullptr;
    engine::Ref<engine::Canvas> OutGameCanvas;  // for texts that float over the grounds
    engine::Ref<WordBubble> wordBubble;

    bool DoingQuest = false;  // offers wait meanwhile
    // Switches of developers: the camera stands still; no story is told.
    bool Test_CameraOff = false, Test_DialogueOff = false;

    OutGame() { Instance = this; }
    ~OutGame() override;
    static void Members(base::MembersOf<OutGame>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;
    void OnDestroyed() override;

  private:
    base::Task<> Init();
    void LookAtFirstBed();
    base::Task<> PointAt(engine::Object& bed);  // it wants to be touched
    void LookAt(const engine::Object& thing);

    base::Container* scene_ = nullptr;
    UserData* userData_ = nullptr;
    LobbyPlaces* places_ = nullptr;
    UIViewManager* views_ = nullptr;
    std::vector<std::function<void()>> resetEvent_;
    bool hasStarted_ = false;
};

}  // namespace QX
