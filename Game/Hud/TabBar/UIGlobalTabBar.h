/*
 * Splits the tab bar into a view with handles to its scene objects and a service behind
 * IGlobalTabBar. Callers of the service need not know the view, and may call it when there is
 * none.
 */
#pragma once

#include "Base/Scenes/SceneObjectGroup.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/HudViews.h"
#include "Game/Openers/Hud.h"

namespace Nimb::Game {

// The buttons along the edges, in a group for each kind of place.
class UIGlobalTabBar : public Component {
public:
    // These handles are public because they are switched from outside, as GlobalTabBar does with
    // HomeButton and SocialButton.
    Handle<SceneObject> LeftGroup;
    Handle<SceneObjectGroup> MyVillageGroup, SomeoneVillageGroup, CityRatingVillageGroup, EmptyCellGroup,
        UnknownWaitingGroup;
    Handle<SceneObject> ExploreButton, HomeButton, SocialButton, CameraResetButton, PipoControlButton, BuildButton,
        BlockStoreButton, VillageEditButton;
    Handle<UICreatorStudioButton> CreatorStudioButton;

    void SetPublishedBlueprintRepoForMarket(const UserInfoRecord& marketOwner,
                                            std::shared_ptr<PublishedBlueprintRecordSet> records);
    void UnsetPublishedBlueprintRepoForMarket();

    static void Describe(ComponentRecord<UIGlobalTabBar>& record);

private:
    // Private, unlike the others: it is reached through the two methods above, which do the test
    // for an empty handle.
    Handle<UIBlueprintMarketButton> _blueprintMarketButton;
};

// The bar, as modes of the game know it.
class GlobalTabBar : public Object, public IGlobalTabBar {
public:
    using Interfaces = Types<IGlobalTabBar>;
    // The view is taken once, here, and is const. Views that change their TabBar afterwards do not
    // reach this object.
    explicit GlobalTabBar(const HudViews& views) : _view(views.TabBar) {}

    void SetPublishedBlueprintRepoForMarket(const UserInfoRecord& marketOwner,
                                            std::shared_ptr<PublishedBlueprintRecordSet> records) override;
    void UnsetPublishedBlueprintRepoForMarket() override;
    void SetHomeButtonActive(bool isActive) override;
    void SetSocialButtonActive(bool isActive) override;

private:
    const Handle<UIGlobalTabBar> _view;
};

}
