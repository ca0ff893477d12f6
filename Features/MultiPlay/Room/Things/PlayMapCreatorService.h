#pragma once

#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleRateLimiter.h"
#include "Features/MultiPlay/Room/Manager/PlayMapRuntime.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Turns the map of a room into a running one, scene after scene.
class PlayMapCreatorService : public Object, public IPlayMapRuntime {
public:
    using Interfaces = Types<IPlayMapRuntime>;

    PlayMapCreatorService(PlayMapStockInstanceStorage& storage, const ICoordTranslator& coordTranslator,
                          const IPlayRoom& room, Optional<IRuleAttacher> rules)
        : _playMapStockInstanceStorage(storage), _coordTranslator(coordTranslator), _room(room), _rules(rules) {}

    void InitPlayMap(const PipoControlModeInputModel& input) override;
    void StartPlayMap() override;
    // Scenes change one at a time. Whoever asks meanwhile only says where it shall lead. False when there were too many
    // lately. Throws an ArgumentOutOfRangeException for a scene that the map does not have, and what its parts throw.
    Task<bool> SetPlayRuleAsync(int sceneIndex);
    // At rest.
    StockInstance& CreateStockInstance(int sceneIndex, PlayInstanceKey key, Vector3 position, Quaternion rotation,
                                       Vector3 scale, const PlayPropStockPacked& stock);

    // For developers. An empty file is an empty map, and a missing one is made.
    static PlayMapPacked LoadPlayMapPackedFromFile(const std::string& filePath);

private:
    Task<> ChangeSceneAsync();
    // False when nothing was there.
    bool ClearScene();
    void CreateScene(int sceneIndex, const PlayScenePacked& scene);

    PlayMapStockInstanceStorage& _playMapStockInstanceStorage;
    const ICoordTranslator& _coordTranslator;
    const IPlayRoom& _room;
    const Optional<IRuleAttacher> _rules;
    PlayRuleRateLimiter _sceneRateLimiter{10, 3};
    int _nextScene = 0;
    Task<> _change;
};

}
