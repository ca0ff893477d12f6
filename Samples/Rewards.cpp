/*
 * Shows a reward popup and a level-up popup in turn for as long as the Celebration component
 * lives. ShowAsync first binds data, art and previews to the component's own container; then each
 * pass opens one popup, fills it and waits until it is closed. The two registered scenes differ
 * only in the popup they begin with.
 */
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Rewards/RewardItemDetails.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Game/Flows/LevelUps/UILevelUpPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Rewards/UIRewardPopupPresenter.h"
#include "Samples/Interface.h"
#include "Samples/Village/SampleIsland.h"
#include "Samples/Village/VillageServices.h"

// What a player sees who has received a lot, and whose home has grown.
namespace Nimb::Samples {

using namespace Game;

namespace {

// Mixes currencies, a misc item, functional items and blocks, with amounts from 1 to 12,000.
RewardGroup Dozen() {
    using enum ItemCurrencyType;
    return RewardGroup({{GreenEssence, 12'000},
                        {Crystal, 250},
                        {BlockPiece, 80},
                        {TourToken, 5},
                        {CostumeMileage, 30},
                        {MiscItemType::VeskMasterExp, 400},
                        {FunctionalItemKey(1001), 3},
                        {FunctionalItemKey(1002), 1},
                        {FunctionalItemKey(1004), 2},
                        {BlockKey(4), 6},
                        {BlockKey(18), 1},
                        {BlockKey(27), 12}});
}

// The first three entries need at most a key, but the last holds a loaded template, which is why
// the repository is passed in.
std::vector<UnlockInfoHolder> NewsOfLevel(StructureRepo& structures) {
    return {SiteUnlockInfoHolder(), NewBuildingUnlockInfoHolder{BuildingKey("sBakery")},
            NewBuildingUnlockInfoHolder{BuildingKey("rTownhouse")},
            ExtendBuildingUnlockInfoHolder{structures.LoadBuildingTemplate("Home3")}};
}

// Brings the game's own tables and pictures, and shows one popup after the other.
class Celebration : public Component {
public:
    bool BeginsWithLevel = false;

    void OnStart() override { ShowAsync(); }
    // Draws the pictures of buildings.
    void OnUpdate() override { _container.Tick(); }

private:
    Task<> ShowAsync() {
        _container.BindInterfacesAndSelfSingle<SampleIsland>();
        BindData(_container, _container.Resolve<SampleIsland>());
        BindArt(_container);
        BindBuildingPreviews(_container);
        RewardItemDetails::InstallBindings(_container);
        // The flag flips after each popup, so true gives level, rewards, level and so on. Only the
        // chosen branch below is evaluated, so a pass opens a single popup.
        for (bool isLevel = BeginsWithLevel; IsAlive(); isLevel = !isLevel) {
            co_await (isLevel ? ShowLevelAsync() : ShowRewardsAsync());
        }
    }

    Task<> ShowRewardsAsync() {
        auto* popup = co_await OpenAsync<UIRewardPopupPresenter>("UIRewardPopup");
        popup->LoadContents(Dozen(), {});
        co_await PopupViews::WaitUntilClosedAsync(popup->Owner());
    }
    Task<> ShowLevelAsync() {
        auto* popup = co_await OpenAsync<UILevelUpPopupPresenter>("UILevelUpPopup");
        popup->LoadContents(Level(4), Level(5), NewsOfLevel(_container.Resolve<StructureRepo>()));
        co_await PopupViews::WaitUntilClosedAsync(popup->Owner());
    }
    template <class View>
    Task<View*> OpenAsync(std::string address) {
        // The address was taken by value, so the coroutine still has its own copy after the wait.
        // Find gives a reference, so the returned pointer is never null.
        const SceneObject* popup = co_await _container.Resolve<Framework::PopupOpener>().OpenAsync(address, _container);
        co_return &PopupViews::Find<View>(popup, address);
    }

    // Made together with the component, so the right scene must be active by then.
    Container _container{&Scenes::Active().GetContainer()};
};

// With the choice as a template argument, both versions take just a Scene and can be registered by
// address.
template <bool BeginsWithLevel>
void BuildCelebration(Scene& scene) {
    if (!HasArt(scene)) return;
    InstallInterface();
    // Counts on OnStart running after Create has returned, since ShowAsync reads the flag when its
    // loop begins.
    SceneObject::Create<Celebration>("Celebration").BeginsWithLevel = BeginsWithLevel;
}

const RegisterScene rewards("rewards", &BuildCelebration<false>);
const RegisterScene levelUp("rewards-level-up", &BuildCelebration<true>);

}

}
