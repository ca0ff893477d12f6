/*
 * Sets up a hosted room whose real screens can be opened and read by tests. The constructor adds
 * the screens to the asset catalog and binds the interface layers and services in the container,
 * but starts no game. StartHosting does that, and a derived fixture calls it once its map is
 * ready. Tell then sends messages through the server, Open puts a screen on the Panel layer, and
 * TextAt and IsSeen read back what it shows.
 */
#pragma once

#include "Base/Geometry/CameraTranslator.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Room/Display/MultiPlayInGamePopupOpener.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Room/Tests/PlayMapTest.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/Screens/ScreenInstaller.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Framework/System/UILayerManager.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

// One game in which a map is tried out, with the screens as the art has them. Others come in over the network.
class PlayMapScreensTest : public PlayMapTest {
protected:
    // The test's own player is "Room" wherever a Mid is asked for, and "Mira" wherever a name is
    // shown.
    struct Host : IMultiPlayLoginMessageProvider {
        LoginMessage Get() const override { return {.Mid = "Room", .Name = "Mira"}; }
    };
    // The last part of a key, and what fills it.
    struct Texts : ITextProvider {
        // "client.PlayMap.Full" gives "Full {0}". Without a dot rfind returns npos, and npos + 1
        // wraps to 0, so the whole key stays: "1" gives "1 {0}".
        std::optional<std::string> TryGet(const TextKey& key) const override {
            return key.Text().substr(key.Text().rfind('.') + 1) + " {0}";
        }
        void Clear() override {}
    };

    PlayMapScreensTest() {
        // The initializer of a static runs once per process, so later fixtures don't add the
        // screens to the shared catalog again.
        static const bool areScreensKnown = (AddScreens(AssetCatalog::Instance()), true);
        static_cast<void>(areScreensKnown);
        // Comes before the other bindings, which need its Marker layer and its two cameras.
        const auto& system =
            Framework::SystemInstaller::InstallInterface(container, Framework::SystemInstaller::Behind::World);
        Framework::ScreenInstaller::InstallBindings(container, system.UILayerManager[Framework::UILayerType::Marker]);
        container.BindSingle(texts);
        container.BindSingle<MultiPlayUIState>();
        container.BindSingle<PipoControlModeEventBus>();
        container.BindSingle<MultiPlayInGamePopupOpener>();
        container.BindSingle<PerkPipoRichTable>();
        container.BindFactory<PipoAssetBundle>([](Container&) {
            // Loading is asynchronous, so the factory waits here and hands out the bundle itself
            // rather than a task.
            const auto bundle = AssetCatalogUtils::LoadAssetBundleAsync("ArtAssets_Pipo_Placeholder");
            return MakeOwned<PipoAssetBundle>(PropServices::Wait(bundle));
        });
        container.BindInterfacesAndSelfSingle<PipoAppearanceServiceCollection>();
        container.BindSingle<IMultiPlayLoginMessageProvider>(host);
        container.BindSingle(std::make_shared<CameraTranslator>(*system.WorldCamera, *system.UICamera));
    }
    // The room ends while host and texts still exist, since members are destroyed after this body
    // has run.
    ~PlayMapScreensTest() override { EndRoom(); }

    void StartHosting() {
        // The map is handed over here, so a test that wants variables or scores in it has to fill
        // them in before this call.
        input.PlayMapPacked = map;
        network = SceneObject::Create<MultiPlayNetworkManager>("Network");
        network->StartGameByHost(Room());
        // A failed ASSERT leaves this function but not its caller, so the rest of a fixture's
        // constructor would still run.
        ASSERT_TRUE(StepUntil([&] { return Room().PlayerPipos().size() == 1; }));
    }
    // Time is simulated: Frames(40, 0.1f) lets 4 seconds pass for the game.
    static void Frames(int count = 1, float seconds = 0.01f) {
        while (count-- > 0) FrameLoop::Run(seconds);
    }
    // As all players hear it, the chat already checked.
    void Tell(CommunicationType type, std::string text, const std::string& caster = "Room") {
        CommunicationMessage message;
        message.Type = type;
        message.Message = std::move(text);
        const MessageKind& kind = MessageCatalogue::Of(message);
        // The caster is simply written into the packet, so a test can speak as somebody who never
        // joined.
        network->Server()->SendToReady(NetworkWrapMessage{caster, kind.Name, kind.Pack(message), BroadCastType::All});
        Frames(3);
    }
    SceneObject& Open(const char* address) {
        const auto* original = AssetCatalog::Instance().Load<SceneObject>(address);
        RectTransform& layer = container.Resolve<Framework::UILayerManager>()[Framework::UILayerType::Panel];
        SceneObject& screen = Templates::Instantiate(*original, &layer, container);
        // Gives the new screen two frames to start before a test reads it.
        Frames(2);
        return screen;
    }
    static std::string TextAt(const SceneObject& screen, const char* path) {
        return screen.GetTransform().Find(path)->Owner().GetComponent<UIText>()->Text;
    }
    // A part under an inactive parent counts as unseen, even if it is active itself.
    static bool IsSeen(const SceneObject& screen, const char* path) {
        return screen.GetTransform().Find(path)->Owner().IsActiveInHierarchy();
    }

    Host host;
    TextRepo texts{std::make_unique<Texts>()};
};

}
