#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Game/Openers/PlayMaps.h"

namespace Nimb::Framework {
class PanelStack;
struct IAlert;
struct ILoadingFlag;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

class CreatorStudioBridgePanelOpener;
class GameModeManager;
class PlayMapCreator;
class VillageMoveAnimationService;
class WorldMoveService;
struct CameraHandlerOptions;

enum class PlayMapEditorStartOption { None, OpenSettings };

// Leads into the editor of play maps and out of it. It belongs to the scene, since the old mode ends on the way.
class PlayMapEditorStarter : public Object, public IPlayMapEditorOpener {
public:
    using Interfaces = Types<IPlayMapEditorOpener>;

    struct Services {
        GameModeManager& Modes;
        WorldMoveService& Moves;
        Framework::PanelStack& Panels;
        VillageMoveAnimationService& Cover;
        const ICoordTranslator& Coords;
        const VillageRecord& OwnVillage;
        const PlayMapBgmTable& Music;
        Network::IMultiPlayApi& Api;
        Framework::ILoadingFlag& Loading;
        CreatorStudioBridgePanelOpener& Studio;
        const PlayMapCreator& Creator;
        Framework::IAlert& Alert;
    };

    explicit PlayMapEditorStarter(const Services& services) : _services(services) {}

    // With one of the player's maps, as the server has it. Whoever cannot get it stays where he is, and hears why.
    Task<> EnterAsync(PlayMapInfoRecord playMapInfoRecord, PlayMapEditorStartOption startOption);
    Task<> EnterAsync(EditedPlayMap map, PlayMapEditorStartOption startOption);
    Task<> ReturnAsync(EditedPlayMap map) override {
        return EnterAsync(std::move(map), PlayMapEditorStartOption::None);
    }
    // From the editor into the editor, with the map as the server has it now.
    Task<> ReloadAsync(PlayMapInfoRecord playMapInfoRecord);
    // Home, where the player sees what he has made. Whoever asks on the way waits for that one.
    Task<> ExitAsync();
    // Home alone, for those who want to go on from there.
    Task<> GoHomeAsync();

private:
    Task<> GoToStudioAsync();
    Task<EditedPlayMap> DownloadAsync(PlayMapInfoRecord record) const;
    Task<> StartModeAsync(std::shared_ptr<EditedPlayMap> map, PlayMapEditorStartOption startOption);
    void Bind(Container& mode, const EditedPlayMap& map) const;
    CameraHandlerOptions LookAt(const VillageRecord& village, const PlayMapEdited& map) const;

    const Services& _services;
    Task<> _exit;
};

}
