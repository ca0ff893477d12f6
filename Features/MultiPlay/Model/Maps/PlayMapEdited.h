#pragma once

#include "Base/Geometry/Rect.h"
#include "Features/MultiPlay/Model/Maps/PlayStocks.h"
#include "Features/MultiPlay/Model/Maps/PlayVariables.h"
#include "Features/MultiPlay/Model/Settings/PlayMapSettings.h"

namespace Nimb::Game {

// A map goes from scene to scene. Each has rules, stocks and copies of its own.
struct PlaySceneEdited {
    PlayRuleSetEdited RuleSet;
    std::vector<std::shared_ptr<IPlayStockEdited>> Stocks;
    std::vector<std::shared_ptr<PlayPropInstancePacked>> Instances;

    PlaySceneEdited() = default;
    explicit PlaySceneEdited(const PlayScenePacked& packed);
    PlayScenePacked Serialize() const;

    // Null when there is none.
    IPlayStockEdited* FindStock(PlayStockKey key) const;
    PlayStockKey NextStockId() const;
    PlayInstanceKey NextInstanceId() const;
    // By this authors tell copies of one stock apart.
    int NextInstanceName(PlayStockKey stock) const;

    // After a stock, an instance or a constant has gone: whatever speaks of it forgets it, before its id is given to
    // others.
    void RestoreConstants();
};

// A game made out of a part of a village, while its author works on it.
struct PlayMapEdited {
    // Within the cell of the village.
    CChunkRect Rect;
    std::vector<std::shared_ptr<PlaySceneEdited>> Scenes;
    std::vector<std::shared_ptr<PlayGlobalVariableEdited>> GlobalVariables;
    std::vector<std::shared_ptr<PlayPlayerScoreEdited>> PlayerScores;
    std::vector<std::shared_ptr<PlayEventEdited>> Events;
    PlayMapSettings Settings;

    PlayMapEdited() = default;
    // Throws when any part of it cannot be read, but for single settings. The properties have to outlive the map.
    PlayMapEdited(const PlayMapPacked& packed, const PlaySettingProperties& properties);
    // With one empty scene. Its settings cannot be read until it is packed and opened again.
    static PlayMapEdited New();
    PlayMapPacked Serialize() const;

    GlobalVariableKey NextVariableId() const;
    PlayerScoreKey NextScoreId() const;
    PlayEventKey NextEventId() const;

    // Rules that led to it have to be finished anew.
    void DeleteScene(int index);
    // After a variable, a score or an event has gone: in all rules, whatever speaks of it has to be chosen anew.
    void Restore();
};

}
