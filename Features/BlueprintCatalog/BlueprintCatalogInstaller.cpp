/*
 * Registers the blueprint catalog as a part of the main scene. A constant at namespace scope hands
 * a name and a function over while the program loads; that function then binds the catalog's
 * services into the container it is given, in three groups for magazine, lists and details.
 */
#include "Engine/Injection/Container.h"
#include "Features/BlueprintCatalog/BlueprintEventBus.h"
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupOpener.h"
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupServant.h"
#include "Features/BlueprintCatalog/Detail/NoticeNewBlueprintAcquiredService.h"
#include "Features/BlueprintCatalog/Lists/UIBlueprintListPanelOpener.h"
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineBridgePanelOpener.h"
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineCategoryImageRepo.h"
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineCategoryUnlockedState.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintFlags.h"
#include "Features/BlueprintCatalog/Themes/UIBlueprintThemeGroupPanelPresenter.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

// The unlocked state is the one binding here that is marked as eager.
void BindMagazine(Container& container) {
    container.BindInterfacesSingle<BlueprintMagazineBridgePanelOpener>();
    container.BindSingle<BlueprintMagazineCategoryImageRepo>();
    container.BindInterfacesAndSelfSingle<BlueprintMagazineCategoryUnlockedState>().Eager();
    container.BindSingle<BlueprintThemeGroupPanelOpener>();
}

void BindLists(Container& container) {
    container.BindSingle<BlueprintListPanelServant>();
    container.BindSingle<PagedBlueprintListDecorator::PageServices>();
    container.BindSingle<UIBlueprintListPanelOpener>();
}

// The opener is bound by its interfaces alone, so users depend on IBlueprintDetailPopupOpener and
// not on the class.
void BindDetail(Container& container) {
    container.BindInterfacesSingle<BlueprintDetailPopupOpener>();
    container.BindSingle<BlueprintDetailPopupServant>();
    container.BindInterfacesAndSelfSingle<NoticeNewBlueprintAcquiredService>();
}

void BindBlueprintCatalog(Container& container) {
    // One bus for the whole catalog: a purchase or a like reported by the details reaches the
    // lists only if both hold the same instance.
    container.BindSingle<BlueprintEventBus>();
    container.BindSingle<PublishedBlueprintRewardFlag>();
    container.BindInterfacesAndSelfSingle<PublishedBlueprintNewRedDotFlag>();
    BindMagazine(container);
    BindLists(container);
    BindDetail(container);
}

// Works through its constructor alone. Nothing outside can refer to it by name, so the linker must
// not leave this object file out, or the catalog would be missing without an error.
const Framework::RegisterMainScenePart registeredBlueprintCatalog("BlueprintCatalog", &BindBlueprintCatalog);

}

}
