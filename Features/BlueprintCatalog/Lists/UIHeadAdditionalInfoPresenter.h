#pragma once

#include "Engine/Interface/UIText.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListHeading.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Game {

// Says what a list is about, how long it stays or how many blueprints it has, and whose choice it is.
class UIHeadAdditionalInfoPresenter : public Component {
public:
    void LoadContents(const BlueprintListHeading& heading);

    void HandleOnClickProfile();
    void HandleOnClickVisit();
    void HandleOnClickGetSeasonBlock();
    static void Describe(ComponentRecord<UIHeadAdditionalInfoPresenter>& record);

private:
    void ShowTime(const std::optional<UtcTime>& endTime) const;

    Handle<UIText> _title, _desc, _blueprintCountText;
    Handle<Framework::UIElementTimer> _timer;
    Handle<Framework::UIElementImageAsync> _imageAsync;
    // With the card of the creator and the way to him.
    Handle<SceneObject> _userProfileGo;
    Handle<UICreatorLicensePresenter> _creatorLicensePresenter;
    // With the sign of the season.
    Handle<SceneObject> _getSeasonBlockButtonGo;
    Handle<Framework::UIElementImageAsync> _seasonBadgeImageAsync;
    const TextRepo* _textRepo = nullptr;
    BlueprintMagazineCategoryImageRepo* _imageRepo = nullptr;
    IUserProfilePopupOpener* _userProfilePopupOpener = nullptr;
    IImmediatelyVillageVisitService* _immediatelyVillageVisitService = nullptr;
    IAcquisitionGuideService* _acquisitionGuideService = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Framework::Alert* _alert = nullptr;

    BlueprintListHeading _heading;
};

}
