#pragma once

#include "Engine/Interface/UIText.h"
#include "Features/Mail/Notices/NoticeTarget.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Game {

class UIAnnouncementImageTypePresenter;
class UIAnnouncementPageCounter;
class UIAnnouncementTextTypePresenter;

// One notice after the other. Each may have a button that leads to what it tells of.
class UIAnnouncementPopupPresenter : public Component {
public:
    // In the order in which they are shown.
    enum class NoticeCategory { Notice, Maintenance, Update, Events };

    void Load(std::vector<NoticeContent> notices);
    void HandleClickLeftButton() { Turn(-1); }
    void HandleClickRightButton() { Turn(1); }
    void HandleClickURLButton();

    // Those that this version does not know are like general ones.
    static NoticeCategory Parse(std::string_view category);
    static void Describe(ComponentRecord<UIAnnouncementPopupPresenter>& record);

private:
    void Turn(int direction);
    void LoadContents();
    Task<> ShowPictureAsync(NoticeContent notice);
    void ShowButton(const NoticeContent& notice);
    std::string LabelOf(const NoticeTarget& target) const;
    TextKey WhyNoWay(const AcquisitionGuide& guide) const;

    Handle<UIAnnouncementTextTypePresenter> _textPage;
    Handle<UIAnnouncementImageTypePresenter> _imagePage;
    Handle<UIAnnouncementPageCounter> _pageCounter;
    Handle<SceneObject> _leftArrow, _rightArrow;
    Handle<UIText> _goButtonText;
    const TextRepo* _textRepo = nullptr;
    const MerchandiseAvailabilityRepo* _merchandiseAvailabilityRepo = nullptr;
    const CashShopScriptRecord* _cashShopScriptRecord = nullptr;
    const CashShopPurchaseRecord* _cashShopPurchaseRecord = nullptr;
    Framework::Alert* _alert = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Optional<IAcquisitionGuideService> _acquisitionGuideService;

    std::vector<NoticeContent> _notices;
    int _currentIndex = 0;
    // Of the notice that is shown.
    std::optional<NoticeTarget> _target;
};

}
