/*
 * Pages through a sorted list of notices and gives the shown one a button if it says where to
 * lead. Load and the arrows, through Turn, both end in LoadContents, which shows a text at once
 * and leaves a picture to ShowPictureAsync. Either way ShowButton comes last and sets _target, on
 * which a click acts, so page, label and _target have to change together.
 */
#include "Features/Mail/Notices/UIAnnouncementPopupPresenter.h"

#include <algorithm>

#include "Base/Types/FeatureType.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Platform/Device.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Mail/Notices/AnnouncementPages.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Model/Records/Shops/CashShopPurchaseRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

using namespace Data;

UIAnnouncementPopupPresenter::NoticeCategory UIAnnouncementPopupPresenter::Parse(std::string_view category) {
    if (category == "notice-maintenance") return NoticeCategory::Maintenance;
    if (category == "notice-update") return NoticeCategory::Update;
    return category == "notice-event" ? NoticeCategory::Events : NoticeCategory::Notice;
}

void UIAnnouncementPopupPresenter::Load(std::vector<NoticeContent> notices) {
    _notices = std::move(notices);
    std::ranges::stable_sort(_notices, [](const NoticeContent& left, const NoticeContent& right) {
        // The dates are crossed over, so categories rise while dates fall: the newest comes first
        // within its category. Notices of day 10 and 20 and an update of day 30 become notice 20,
        // notice 10, update 30.
        return std::pair(Parse(left.Category), right.StartDate) < std::pair(Parse(right.Category), left.StartDate);
    });
    _pageCounter->SetTotal(static_cast<int>(_notices.size()));
    LoadContents();
}

void UIAnnouncementPopupPresenter::Turn(int direction) {
    // At either end the index stays: with three notices, 2 + 1 is cut back to 2 and the same page
    // loads again.
    _currentIndex = std::clamp(_currentIndex + direction, 0, static_cast<int>(_notices.size()) - 1);
    LoadContents();
}

void UIAnnouncementPopupPresenter::LoadContents() {
    _leftArrow->SetActive(_currentIndex > 0);
    _rightArrow->SetActive(_currentIndex + 1 < std::ssize(_notices));
    _pageCounter->SetPage(_currentIndex);
    const NoticeContent& notice = _notices[static_cast<std::size_t>(_currentIndex)];
    if (Parse(notice.Category) == NoticeCategory::Events) {
        // The coroutine gets its own copy, which outlasts a change of _notices. Until the picture
        // comes, _target stays that of the old page, so a click leads where the visible page says.
        ShowPictureAsync(notice);
        return;
    }
    _textPage->LoadContents(notice);
    _textPage->Owner().SetActive(true);
    _imagePage->Owner().SetActive(false);
    ShowButton(notice);
}

// Until it has come, the page before stays.
Task<> UIAnnouncementPopupPresenter::ShowPictureAsync(NoticeContent notice) {
    // If picture 1 arrives when the player is at 2, the two differ and neither page nor button
    // changes.
    const int index = _currentIndex;
    co_await IfAlive(*this, _imagePage->LoadContentsAsync(notice));
    // The player may have gone on meanwhile.
    if (index != _currentIndex) co_return;
    _textPage->Owner().SetActive(false);
    _imagePage->Owner().SetActive(true);
    ShowButton(notice);
}

void UIAnnouncementPopupPresenter::ShowButton(const NoticeContent& notice) {
    // Without a target this is emptied, and a click does nothing. Each page has its own button, so
    // both are set.
    _target = NoticeTarget::Parse(notice.UserExtra);
    _textPage->SetBtnActive(_target.has_value());
    _imagePage->SetBtnActive(_target.has_value());
    if (_target) _goButtonText->Text = LabelOf(*_target);
}

std::string UIAnnouncementPopupPresenter::LabelOf(const NoticeTarget& target) const {
    // The notice's own label comes first, then the text of the guide service, then the general
    // one, also when there is no service.
    if (!target.Label.empty()) return target.Label;
    const auto key = _acquisitionGuideService
                         ? _acquisitionGuideService->TryGetActionButtonTextKey(target.AcquisitionGuide)
                         : std::nullopt;
    return (*_textRepo)[key.value_or(TermTextKeys::Shortcut)];
}

void UIAnnouncementPopupPresenter::HandleClickURLButton() {
    if (!_target) return;
    if (!_target->UrlAddress.empty()) {
        OpenUrl(_target->UrlAddress);
        return;
    }
    const auto way =
        _acquisitionGuideService ? _acquisitionGuideService->TryGetAction(_target->AcquisitionGuide) : std::nullopt;
    if (way) {
        way->ExecuteAsync();
    } else {
        _alert->Pop(WhyNoWay(_target->AcquisitionGuide));
    }
}

// Judges by the first entry alone, so the guide must not be empty. A purchase counts before the
// locks: a group whose package has been bought gives AlreadyPurchased even while the shop is
// locked.
TextKey UIAnnouncementPopupPresenter::WhyNoWay(const AcquisitionGuide& guide) const {
    const AcquisitionGuideEntry& first = guide.front();
    const MerchandiseGroupKey group(first.Value);
    if (first.Type == AcquisitionGuideType::CashShopGroup &&
        _cashShopScriptRecord->MerchandiseGroupTable->TryGetValue(group)) {
        const MerchandiseKey package = _merchandiseAvailabilityRepo->GetPackageKeyToDisplay(group);
        if (_cashShopPurchaseRecord->GetPackagePurchaseInfo(package).HasPurchaseHistory) {
            return CashShopTextKeys::AlreadyPurchased;
        }
    }
    const bool isLocked =
        _featureLock->IsLocked(FeatureType::AcquisitionGuide) || _featureLock->IsLocked(FeatureType::CashShop);
    return isLocked ? TutorialTextKeys::AlertFeatureLocked : AcquisitionGuideTextKeys::ErrorPleaseTryAgain;
}

void UIAnnouncementPopupPresenter::Describe(ComponentRecord<UIAnnouncementPopupPresenter>& record) {
    using Self = UIAnnouncementPopupPresenter;
    record.Fields<&Self::_textPage, &Self::_imagePage, &Self::_pageCounter, &Self::_leftArrow, &Self::_rightArrow,
                  &Self::_goButtonText>();
    record.Operations<&Self::HandleClickLeftButton, &Self::HandleClickRightButton, &Self::HandleClickURLButton>();
    record
        .Injects<&Self::_textRepo, &Self::_merchandiseAvailabilityRepo, &Self::_cashShopScriptRecord,
                 &Self::_cashShopPurchaseRecord, &Self::_alert, &Self::_featureLock, &Self::_acquisitionGuideService>();
}

namespace {
const RegisterComponent<UIAnnouncementPopupPresenter> registeredUIAnnouncementPopupPresenter;
}

}
