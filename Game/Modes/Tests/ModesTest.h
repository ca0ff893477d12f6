/*
 * Fixture for tests of modes: its constructor binds the tables, flags, event bus and camera that
 * modes need. A derived test then calls InstallModes with its own exit handler, and only after
 * that may it use Modes(). Each mode change is written into the journal as "=Key ", between
 * whatever the test itself writes there.
 */
#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Data/Tables/Cameras/GameModeTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/GameModeInstaller.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Travel/Focus/SignatureBlingEffects.h"
#include "Model/Events/GameEventBus.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/Installers/CameraArmInstaller.h"

namespace Nimb::Game {

struct DistanceLimitsOfTest : ICameraDistanceLimits {
    CameraDistanceLimitConfig* Load(const std::string&) override { return nullptr; }
};

// A scene with a camera and modes, but without a world.
class ModesTest : public Framework::ScreensTest {
protected:
    ModesTest() {
        container.BindSingle<InterruptionEnvironmentState>();
        container.BindInterfacesAndSelfSingle<InterruptionLock>();
        container.BindSingle<GameEventBus>();
        container.BindSingle(modeTable);
        container.BindSingle(cameraTable);
        container.BindSingle<ICoordTranslator>(coordTranslator);
        // Parts of the modes in villages.
        container.BindSingle(SceneObject::Create("Effects").GetTransform()).WithId("SignatureBlingEffectRoot");
        container.BindSingle<SignatureBlingEffectVisibleFlag>();
        CameraSystem& camera = CameraArmInstaller::InstallBindings(container);
        Inject(camera.Owner(), container);
        // The callback writes into journal. The subscription is kept in a member declared after
        // journal, and so is destroyed before it.
        changes = Get<GameEventBus>().OnGameModeChanged.Subscribe(
            [this](const GameModeKey& key) { journal += "=" + key.ToString() + " "; });
    }
    void InstallModes(GameModeInstaller::MakeExitHandler makeExitHandler) {
        // The parent of the marker layer serves as the root for the modes.
        Transform& root = *Get<UILayerManager>()[UILayerType::Marker].Parent();
        GameModeInstaller::InstallBindings(container, root, std::move(makeExitHandler));
    }
    GameModeManager& Modes() { return Get<GameModeManager>(); }
    std::string TakeJournal() { return std::exchange(journal, {}); }
    std::string Leftovers() { return FindLeftovers(container); }

    // The activity is named after the key: EmptyCell gives "EmptyCellActivity". All rows share one
    // camera key, so a single row in the camera table is enough.
    static std::vector<GameModeConfig> MakeRows() {
        std::vector<GameModeConfig> rows;
        for (const char* key : {"MyVillage", "SomeoneVillage", "EmptyCell", "UnknownWaiting", "BuildMode"}) {
            rows.push_back({GameModeKey(key), std::string(key) + "Activity", CameraConfigKeys::MyVillage});
        }
        return rows;
    }

    GameModeTable modeTable{MakeRows()};
    CameraConfigRawTable rawCameraTable{{CameraConfigRawTable::CreateErrorInfo(CameraConfigKeys::MyVillage)}};
    DistanceLimitsOfTest distanceLimits;
    // Built from the two members above, which therefore have to be declared first.
    CameraConfigTable cameraTable{rawCameraTable, distanceLimits};
    CoordTranslator coordTranslator{GZone2(0, 0)};
    std::string journal;
    Subscription changes;
};

}
