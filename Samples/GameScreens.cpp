/*
 * Registers scenes that show screens of the game over a made-up player and world. The builder
 * fills the scene's container through BindServices and leaves a ScreenOpener behind, which runs
 * the given function once it starts. Texts come from the English table of the sample world, and
 * calls to the server are answered on the spot by KindServer. BindQuestions is also used by
 * InstallInterface, so a change to it reaches scenes of both sorts.
 */
#include "Samples/GameScreens.h"

#include <fstream>
#include <sstream>

#include "CorvishSDK/Core/TextTable.h"
#include "Data/Texts/Localization.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/ResourceFiles.h"
#include "Framework/Looks/Overlays/OverlayInstaller.h"
#include "Framework/Pipeline/PipelineInstaller.h"
#include "Framework/Screens/ScreenInstaller.h"
#include "Framework/Sound/SoundInstaller.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Framework/Widgets/WidgetInstaller.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Game/Rules/Time/ResidenceBlockPieceSupplyCalculator.h"
#include "Game/Rules/Time/TimeCurrencyStateCalculator.h"
#include "Game/Rules/Villages/VillageBuffValueCalculator.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Player/InputApi.h"
#include "Network/Player/PipoApi.h"
#include "Protocol/Services/UserService.pb.h"
#include "Samples/Village/SampleIsland.h"
#include "Samples/Village/VillageServices.h"
#include "World/StreetLife/Portraits/PipoPortraitRepo.h"

namespace Nimb::Samples {

using namespace Framework;

namespace {

// The sample world's English texts.
class SampleTexts : public Data::ITextProvider, public Data::ILocalization {
public:
    SampleTexts() {
        std::ostringstream xml;
        // The temporary stream lives until the end of this statement, long enough for its buffer
        // to be copied. A file that cannot be opened throws nothing at this point: xml just stays
        // empty.
        xml << std::ifstream(FindResource("SampleWorld") / "PatchData/Texts/en.xml").rdbuf();
        CorvishSDK::ReadTextTable(xml.str(), _texts);
    }
    std::optional<std::string> TryGet(const Data::TextKey& key) const override {
        const std::string* text = _texts.Find(key.Text());
        return text ? std::optional(*text) : std::nullopt;
    }
    // The table is read in the constructor and nowhere else, so clearing it would lose the texts
    // for good.
    void Clear() override {}
    NimbLanguage CurrentLanguage() const override { return NimbLanguage::En; }
    NimbLanguage FallbackLanguage() const override { return NimbLanguage::En; }
    // An unknown key is shown as its own text, while TryGet reports it as nullopt.
    std::string GetLocalizedValue(const Data::TextKey& key) const override { return TryGet(key).value_or(key.Text()); }

private:
    Dictionary<std::string, std::string> _texts;
};

// The statics are made in this order on the first call and destroyed in reverse, so the
// registration goes before the object it refers to. The repo owns a second SampleTexts, so the
// file is parsed twice, but not again for later scenes.
Data::TextRepo& Texts() {
    static SampleTexts embedded;
    static const Data::RegisterLocalization english(embedded);
    static Data::TextRepo texts(std::make_unique<SampleTexts>());
    return texts;
}

Model::RecordCollection MakePlayer(const SampleIsland& island) {
    auto player = Model::RecordCollection::CreateEmpty(
        Model::UserRecord(SampleIsland::PlayerMid(), "Mira Solberg", Level(12), {}, Level::One));
    player.VillageRecord = Model::VillageRecord(*island.Village(1), WorldId(1));
    player.Wallet.GreenEssence = {48500, 0};
    player.Wallet.Crystal = {120, 0};
    player.Wallet.BlockPiece = {340, 0};
    for (const int pipo : {1, 3, 7}) {
        // Pipo 1 gets level 2, while 3 and 7 get level 1, so that screens have unequal levels to
        // show.
        player.PerkPipoRecordSet.Add(std::make_shared<Model::PerkPipoRecord>(
            PerkPipoGuid{SampleIsland::PlayerMid(), PerkKey(pipo)}, Level(pipo == 1 ? 2 : 1)));
    }
    // Of the three that the player owns, 3 has an entry here and 1 and 7 have none, so both cases
    // can be seen.
    player.PipoFirstCollectRewardRecord.Add(PerkKey(3));
    return player;
}

// Answers without a wait, since its coroutines return at once. Interfaces lists what
// BindInterfacesSingle binds it as, so a further API has to be added there as well as to the
// bases.
struct KindServer : Object, Network::IInputApi, Network::IPipoApi {
    using Interfaces = Types<Network::IInputApi, Network::IPipoApi>;
    Task<std::shared_ptr<const Protocol::ProtoValidateNameRes>> ValidateNameAsync(std::string, bool, bool) override {
        auto answer = std::make_shared<Protocol::ProtoValidateNameRes>();
        answer->mutable_namevalidationresult()->set_isvalid(true);
        co_return answer;
    }
    // Without a co_return this is no coroutine, so the exception leaves the call itself and not
    // the awaited task. The same holds for the tutorial's gate below.
    Task<Network::GachaPerkPipoApiResult> GachaPerkPipoAsync(int, Protocol::ProtoGachaPayKind,
                                                             PipoGachaGateKey) override {
        throw NotSupportedException("The samples have no Pipo gate.");
    }
    Task<Network::GachaTutorialPerkPipoApiResult> GachaTutorialPerkPipoAsync(int, PipoGachaTutorialKey) override {
        throw NotSupportedException("The samples have no Pipo gate.");
    }
    Task<Network::AddHaveMetPerkPipoApiResult> AddHaveMetPerkPipoAsync(PerkKey) override {
        co_return {std::make_shared<Protocol::Empty>(), {}};
    }
    Task<Network::ReceivePipoFirstCollectRewardApiResult> ReceivePipoFirstCollectRewardAsync(PerkKey) override {
        // The transaction carries no changes, so a received reward leaves the player's records as
        // they were.
        co_return {std::make_shared<Protocol::ProtoReceivePipoFirstCollectRewardRes>(),
                   Model::Transaction(Model::TransactionType::ReceivePipoFirstCollectReward, {})};
    }
};

struct NoLocks : Object, DumbFeatureLock {
    using Interfaces = Types<IFeatureLock>;
};

// Screens need a scene that is awake.
struct ScreenOpener : Component {
    // Set right after the component is created, and so before OnStart calls it.
    Install Open;
    void OnStart() override { Open(Scenes::Active().GetContainer()); }
};

void BindServices(Container& container) {
    // This comes first because ScreenInstaller needs one of the layers that it makes.
    const SystemServiceContainer& system = SystemInstaller::InstallInterface(container);
    container.BindSingle(Texts());
    container.BindInterfacesAndSelfSingle<SampleIsland>();
    // Resolved at once, because the data and the player's records below are both made from this
    // one island.
    const SampleIsland& island = container.Resolve<SampleIsland>();
    BindData(container, island);
    BindArt(container);
    BindBuildingPreviews(container);
    Model::RecordCollectionInstaller::InstallBindings(container, MakePlayer(island));
    OverlayInstaller::InstallBindings(container);
    ScreenInstaller::InstallBindings(container, system.UILayerManager[UILayerType::Marker]);
    PipelineInstaller::InstallBindings(container);
    WidgetInstaller::InstallBindings(container);
    SoundInstaller::InstallProjectServices(container);
    container.BindInterfacesSingle<NoLocks>();
    BindQuestions(container);
    container.BindSingle<Game::PipoPortraitRepo>();
    container.BindInterfacesSingle<Game::VillageBuffValueCalculator>();
    container.BindInterfacesSingle<Game::ResidenceBlockPieceSupplyCalculator>();
    container.BindInterfacesSingle<Game::TimeCurrencyStateCalculator>();
    // These parts come last, when the services above have been bound.
    for (const char* part : {"Popups", "Prompts", "PipoPopups", "World.PipoSources"})
        MainSceneParts::InstallPart(part, container);
}

}

void BindQuestions(Container& container) {
    container.BindSingle<Game::RewardReceiveCapChecker>();
    container.BindSingle<Game::EnoughChecker>();
    // KindServer is hidden in this file, so this call is how scenes built by InstallInterface get
    // it too.
    container.BindInterfacesSingle<KindServer>();
}

RegisterGameScreens::RegisterGameScreens(std::string name, Install open) {
    // The local object is gone when this constructor returns, so the registration must not depend
    // on its lifetime. The builder owns the name's function by move.
    const RegisterScene registered(std::move(name), [open = std::move(open)](Scene& scene) {
        // Without art the scene gets neither services nor an opener, and so stays empty.
        if (!HasArt(scene)) return;
        BindServices(scene.GetContainer());
        // A copy is handed over, so that the builder keeps its own for the next time.
        SceneObject::Create<ScreenOpener>("Opener").Open = open;
    });
}

}
