/*
 * Passes requests for the tab bar down to the objects in the scene. GlobalTabBar receives them and
 * hands them to its view, UIGlobalTabBar, which gives the blueprints on to the market button. Each
 * step tests its handle first, so a call without a view or a button does nothing.
 */
#include "Game/Hud/TabBar/UIGlobalTabBar.h"

#include "Engine/Objects/SceneObject.h"
#include "Game/Hud/TabBar/TabBarButtons.h"
#include "Game/Hud/TabBar/UIBlueprintMarketButton.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIGlobalTabBar> registeredUIGlobalTabBar;
}

void UIGlobalTabBar::SetPublishedBlueprintRepoForMarket(const UserInfoRecord& marketOwner,
                                                        std::shared_ptr<PublishedBlueprintRecordSet> records) {
    // Without the button the records are dropped here and not kept for later.
    if (_blueprintMarketButton) _blueprintMarketButton->SetBlueprintRepo(marketOwner, std::move(records));
}

void UIGlobalTabBar::UnsetPublishedBlueprintRepoForMarket() {
    if (_blueprintMarketButton) _blueprintMarketButton->UnsetBlueprintRepo();
}

void UIGlobalTabBar::Describe(ComponentRecord<UIGlobalTabBar>& record) {
    using Self = UIGlobalTabBar;
    // Fields have to be listed here to be filled from the scene. A handle that is left empty
    // counts as a button that the bar does not have.
    record.Fields<&Self::LeftGroup, &Self::MyVillageGroup, &Self::SomeoneVillageGroup, &Self::CityRatingVillageGroup,
                  &Self::EmptyCellGroup, &Self::UnknownWaitingGroup, &Self::ExploreButton, &Self::HomeButton,
                  &Self::SocialButton, &Self::CameraResetButton, &Self::PipoControlButton, &Self::BuildButton,
                  &Self::BlockStoreButton, &Self::VillageEditButton, &Self::CreatorStudioButton,
                  &Self::_blueprintMarketButton>();
}

void GlobalTabBar::SetPublishedBlueprintRepoForMarket(const UserInfoRecord& marketOwner,
                                                      std::shared_ptr<PublishedBlueprintRecordSet> records) {
    // The records are moved on at each step, so their ownership ends up with the market button
    // without further shared copies.
    if (_view) _view->SetPublishedBlueprintRepoForMarket(marketOwner, std::move(records));
}
void GlobalTabBar::UnsetPublishedBlueprintRepoForMarket() {
    if (_view) _view->UnsetPublishedBlueprintRepoForMarket();
}
void GlobalTabBar::SetHomeButtonActive(bool isActive) {
    // The view may be there without this button, so both are tested, the view first because the
    // button is read through it.
    if (_view && _view->HomeButton) _view->HomeButton->SetActive(isActive);
}
void GlobalTabBar::SetSocialButtonActive(bool isActive) {
    if (_view && _view->SocialButton) _view->SocialButton->SetActive(isActive);
}

}
