#pragma once

#include <memory>
#include <optional>

#include "Base/Records/PlayMapInfoEdited.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

// The ways between the places where players play together and the one where they make their maps.
namespace Nimb::Game {

// What the editor and the test of a map hand each other.
struct EditedPlayMap {
    std::shared_ptr<VillageRecord> Village;
    // Nothing for a map that was never saved.
    std::optional<PlayMapInfoRecord> Info;
    PlayMapInfoEdited Edited;
    PlayMapPacked Content;
    PlayMapCreateSourceInfo Source;
    bool IsSaved = false;
};

// Lets the player try a map alone, as its maker.
struct IPlayMapTestStarter {
    virtual ~IPlayMapTestStarter() = default;
    virtual Task<> StartAsync(EditedPlayMap map) = 0;
};

struct IPlayMapEditorOpener {
    virtual ~IPlayMapEditorOpener() = default;
    // From a test straight into the editor, not by way of home.
    virtual Task<> ReturnAsync(EditedPlayMap map) = 0;
};

// What the square does first when somebody comes from a room.
struct AfterPlayRoom {
    std::optional<PlayMapInfoRecord> ToRate;
    bool WasKicked = false;
    // While he wanted to stay.
    bool WasDisconnected = false;
};

// Looks for one map in the square.
struct IPlayMapSearch {
    virtual ~IPlayMapSearch() = default;
    // False unless the square is open, above all else.
    virtual Task<bool> TrySearchAsync(PlayMapGuid playMap) = 0;
    virtual Task<> OpenAndSearchAsync(PlayMapGuid playMap) = 0;
};

struct IPlaySquareOpener {
    virtual ~IPlaySquareOpener() = default;
    virtual Task<> OpenAsync(AfterPlayRoom after) = 0;
};

}
