/*
 * A fixture that plays a whole room in one process: the host has the full figures, and thin
 * players join him through the server's port. The constructor binds what does not depend on the
 * map's settings. A test then changes the map or calls Set, and calls Play, which binds the
 * settings, starts the host and waits until his character stands. After that JoinAt brings in
 * others and Press works the host's buttons.
 */
#pragma once

#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Sound/Sound.h"
#include "Features/MultiPlay/Avatars/PlayerTemplates.h"
#include "Features/MultiPlay/Model/Settings/PlayMapSettings.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Tests/PlayMapTest.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Gains/ScreenEffectVfxSpawner.h"
#include "Model/Events/CharacterControllerLock.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Camera/Installers/CameraArmInstaller.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/DayNight/Time/DayNightTime.h"
#include "World/DayNight/Time/GlobalDayNightTimeUpdater.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

// The whole world counts as dry, hard ground. The switch is only stored and given back.
struct DryPlayground : Object, IPositionOnWaterTileCheckService {
    using Interfaces = Types<IPositionOnWaterTileCheckService>;
    bool IsOnWater(Vector3) const override { return false; }
    bool IsOnHard(Vector3) const override { return true; }
    bool IsForceDisableWater() const override { return isDisabled; }
    void SetForceDisableWater(bool disabled) override { isDisabled = disabled; }
    bool isDisabled = false;
};

// The player tries out a map on his own device, with all that is to be seen, and others join him there. Those are thin.
class FiguresTest : public PlayMapTest {
protected:
    // The host's own id is Room, and the tests use it as target and as sender. The preferences in
    // BindControls are made for the same id.
    struct OwnLogin : Object, IMultiPlayLoginMessageProvider {
        using Interfaces = Types<IMultiPlayLoginMessageProvider>;
        LoginMessage Get() const override { return {.Mid = "Room", .Name = "Mira"}; }
    };

    FiguresTest() {
        Sound::LoadProgramBanks();
        map.MinChunk2 = {0, 0};
        map.MaxChunk2 = {8, 8};
        // He starts slightly above the ground and has to settle, which Play waits for. Tests that
        // give places in numbers reckon from 48, 48.
        input.StartPosition = {48, 0.1f, 48};
        BindWorld();
        BindControls();
        container.BindSingle(*AssetCatalog::Instance().Load<MultiPlayConstSettings>("MultiPlayConstSettings"));
        container.BindSingle<PlaySettingProperties>();
        container.BindSingle<MultiPlayUIState>();
        container.BindInterfacesSingle<OwnLogin>();
        // The host gets the full templates. The thin players are built from the bare ones, held
        // below.
        templates = LoadPlayerTemplates();
    }
    ~FiguresTest() override {
        // The room has to end here, before the sound is shut down and while the members of this
        // class are still alive. By the time the base destructor runs, they are gone.
        EndRoom();
        Sound::Shutdown();
    }

    // Once the map's settings are as the test wants them.
    void Play() {
        // Made here and not in the constructor, because it takes the map's settings, which the
        // test fills in between.
        container.BindSingle(
            std::make_shared<PlayMapSettings>(map.Settings, container.Resolve<PlaySettingProperties>()));
        input.PlayMapPacked = map;
        SceneObject::Create<PhysicsUpdater>("Physics");
        network = SceneObject::Create<MultiPlayNetworkManager>("Network");
        network->StartGameByHost(Room());
        // There is no character in the first frames, so Own is tested before it is used. A failed
        // ASSERT leaves this function only, and the test that called it runs on.
        ASSERT_TRUE(StepUntil([&] { return Own() && Own()->IsGrounded(); }));
    }
    PipoCharacterController* Own() const { return provider().GetCharacterController(); }
    PipoCharacterProvider& provider() const { return container.Resolve<PipoCharacterProvider>(); }

    // He stands there when it returns.
    ThinPlayer& JoinAt(const std::string& mid, Vector3 position) {
        // The list owns the player through a pointer, so the reference returned stays valid when
        // later joins make the list grow. It ends when the list is cleared.
        ThinPlayer& player = *players.emplace_back(std::make_unique<ThinPlayer>(network->Server()->Port(), mid, bare));
        // Both ends must be ready: he knows that he is in, and his figure exists on the host.
        EXPECT_TRUE(StepUntil([&] { return player.IsIn() && Figure(mid); })) << mid;
        player.Client.Player()->GetTransform().SetPosition(position);
        // The position was set on his own client, and it takes a while until the figure here has
        // followed to within 0.05.
        EXPECT_TRUE(StepUntil([&] { return Distance(Figure(mid)->GetTransform().Position(), position) < 0.05f; }));
        return player;
    }
    // As it is seen on this device.
    MultiPlayPipoController* Figure(const std::string& mid) { return Room().FindMultiPlayPipoController(Mid(mid)); }
    void Press(CharacterControllerInput::InputType button) {
        auto& buttons = container.Resolve<CharacterControllerInput>();
        // A frame runs after the press and another after the release, so that each can take effect
        // in a frame of its own.
        buttons.InputDown(button);
        FrameLoop::Run(0.02f);
        buttons.InputUp(button);
        FrameLoop::Run(0.02f);
    }
    void Set(std::string_view key, std::string_view value) {
        // This appends and does not replace, so a key that is set twice stands in the list twice.
        map.Settings.push_back({PlaySettingKey(std::string(key)), std::string(value)});
    }

    const MultiPlayTemplates bare = MultiPlayTemplates::Bare();

private:
    void BindWorld() {
        Inject(CameraArmInstaller::InstallBindings(container).Owner(), container);
        container.BindSingle(SceneObject::Create("World").GetTransform()).WithId("WorldRoaming");
        container.BindSingle(time);
        container.BindSingle<DayNightTimeProvider>(std::make_shared<DayNightTimeProvider>(time));
        container.BindSingle<GlobalDayNightTimeUpdater>();
        // Waits until the bundle is loaded, so the figures' assets are there before any test
        // begins.
        container.BindSingle(std::make_shared<PipoAssetBundle>(
            PropServices::Wait(AssetCatalogUtils::LoadAssetBundleAsync("ArtAssets_Pipo_Placeholder"))));
        container.BindInterfacesAndSelfSingle<PipoAppearanceServiceCollection>();
    }
    void BindControls() {
        container.BindSingle<PipoControlModeEventBus>();
        container.BindInterfacesAndSelfSingle<PipoCharacterProvider>();
        container.BindSingle<CharacterControllerInput>();
        container.BindInterfacesSingle<DryPlayground>();
        container.BindSingle(std::make_shared<PreferenceCollection>(Mid("Room")));
        container.BindSingle(std::make_shared<UILayerManager>(SceneObject::Create<RectTransform>("Layers")));
        container.BindSingle<ScreenEffectVfxSpawner>();
        container.BindSingle<CharacterControllerLock>();
        container.BindSingle<Model::MypoRecord>();
        container.BindSingle<Model::TransactionNotifier>();
    }

    GlobalDayNightTime time;
};

}
