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
    if (_blueprintMarketButton) _blueprintMarketButton->SetBlueprintRepo(marketOwner, std::move(records));
}

void UIGlobalTabBar::UnsetPublishedBlueprintRepoForMarket() {
    if (_blueprintMarketButton) _blueprintMarketButton->UnsetBlueprintRepo();
}

void UIGlobalTabBar::Describe(ComponentRecord<UIGlobalTabBar>& record) {
    record.Field<&UIGlobalTabBar::LeftGroup>();
    record.Field<&UIGlobalTabBar::MyVillageGroup>();
    record.Field<&UIGlobalTabBar::SomeoneVillageGroup>();
    record.Field<&UIGlobalTabBar::CityRatingVillageGroup>();
    record.Field<&UIGlobalTabBar::EmptyCellGroup>();
    record.Field<&UIGlobalTabBar::UnknownWaitingGroup>();
    record.Field<&UIGlobalTabBar::ExploreButton>();
    record.Field<&UIGlobalTabBar::HomeButton>();
    record.Field<&UIGlobalTabBar::SocialButton>();
    record.Field<&UIGlobalTabBar::CameraResetButton>();
    record.Field<&UIGlobalTabBar::PipoControlButton>();
    record.Field<&UIGlobalTabBar::BuildButton>();
    record.Field<&UIGlobalTabBar::BlockStoreButton>();
    record.Field<&UIGlobalTabBar::VillageEditButton>();
    record.Field<&UIGlobalTabBar::CreatorStudioButton>();
    record.Field<&UIGlobalTabBar::_blueprintMarketButton>();
}

void GlobalTabBar::SetPublishedBlueprintRepoForMarket(const UserInfoRecord& marketOwner,
                                                      std::shared_ptr<PublishedBlueprintRecordSet> records) {
    if (_view) _view->SetPublishedBlueprintRepoForMarket(marketOwner, std::move(records));
}
void GlobalTabBar::UnsetPublishedBlueprintRepoForMarket() {
    if (_view) _view->UnsetPublishedBlueprintRepoForMarket();
}
void GlobalTabBar::SetHomeButtonActive(bool isActive) {
    if (_view && _view->HomeButton) _view->HomeButton->SetActive(isActive);
}
void GlobalTabBar::SetSocialButtonActive(bool isActive) {
    if (_view && _view->SocialButton) _view->SocialButton->SetActive(isActive);
}

}
