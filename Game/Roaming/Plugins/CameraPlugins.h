/*
 * Plugins that decide which handler steers the camera during a mode, and where it may go. One
 * makes a handler and owns it, one borrows a handler from outside, and one sets bounds around a
 * cell. Each is put into a container by its Bind, and each remembers what it has taken, so that
 * the exit gives back just that.
 */
#pragma once

#include "Data/Tables/Cameras/GameModeTable.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Modes/IGameModePlugin.h"
#include "Game/Roaming/Fwd.h"
#include "World/Camera/Boundaries/CellBoundCameraService.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"

namespace Nimb::Game {

// Gives the mode a camera of its own, by the settings of its row.
class GameModePlugin_CameraHandler : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_CameraHandler(CameraConfigTable& cameraConfigTable, const CameraHandlerFactory& cameraHandlerFactory,
                                 CameraOwnership& cameraOwnership, const GameModeConfig& gameModeConfig,
                                 GameModeCameraPostprocess& postprocess, const CameraHandlerOptions& options)
        : _cameraConfigTable(cameraConfigTable),
          _cameraHandlerFactory(cameraHandlerFactory),
          _cameraOwnership(cameraOwnership),
          _gameModeConfig(gameModeConfig),
          _postprocess(postprocess),
          _options(options) {}
    // Binds the postprocess along with the plugin, which takes it in its constructor.
    static void Bind(Container& container, const CameraHandlerOptions& options);

    void OnBeforeGameModeStart() override;
    void OnAfterGameModeExit() override;

private:
    CameraConfigTable& _cameraConfigTable;
    const CameraHandlerFactory& _cameraHandlerFactory;
    CameraOwnership& _cameraOwnership;
    const GameModeConfig& _gameModeConfig;
    GameModeCameraPostprocess& _postprocess;
    const CameraHandlerOptions _options;
    // Filled at the start and emptied at the exit; the ownership has to be released before the
    // handler is destroyed.
    Owned<SimpleCameraHandler> _cameraHandler;
};

// Gives the mode a camera that others have as well.
class GameModePlugin_CameraOwnershipScope : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_CameraOwnershipScope(GameModeCameraPostprocess& postprocess, SimpleCameraHandler& cameraHandler,
                                        CameraOwnership& cameraOwnership)
        : _postprocess(postprocess), _cameraHandler(cameraHandler), _cameraOwnership(cameraOwnership) {}
    // The handler must live until the exit has released it, as the plugin keeps a reference.
    static void Bind(Container& container, SimpleCameraHandler& handler);

    void OnBeforeGameModeStart() override;
    void OnAfterGameModeExit() override;

private:
    GameModeCameraPostprocess& _postprocess;
    SimpleCameraHandler& _cameraHandler;
    CameraOwnership& _cameraOwnership;
    // Set once the camera is given, so that an exit without a start releases nothing.
    bool _isGiven = false;
};

// Keeps the camera at the village.
class GameModePlugin_CellBoundCamera : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_CellBoundCamera(CellBoundCameraService& cellBoundCameraService, const GCell2& cellCoord,
                                   BeyondBorder player)
        : _cellBoundCameraService(cellBoundCameraService), _cellCoord(cellCoord), _player(player) {}
    static void Bind(Container& container, const GCell2& cellCoord, BeyondBorder player);

    void OnAfterGameModeStart() override;
    void OnBeforeGameModeExit() override;

private:
    CellBoundCameraService& _cellBoundCameraService;
    // A copy of its own, so the plugin does not depend on the coordinate it was built from.
    const GCell2 _cellCoord;
    const BeyondBorder _player;
    // Pairs an Unset with a Set made under the same key, this plugin.
    bool _isSet = false;
};

}
