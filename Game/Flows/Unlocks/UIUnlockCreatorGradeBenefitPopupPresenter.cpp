/*
 * Shows the benefits of a creator grade one page at a time, as a licence or as a picture.
 * LoadContents stores the benefits and the creator's summary, then starts paging in the base
 * class, which calls Show for the first page at once and for later ones on taps.
 */
#include "Game/Flows/Unlocks/UIUnlockCreatorGradeBenefitPopupPresenter.h"

#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Unlocks/UnlockCreatorGradeBenefitPopupOpener.h"
#include "Game/Openers/Blueprints.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

void UIUnlockCreatorGradeBenefitPopupPresenter::LoadContents(
    std::vector<UnlockCreatorGradeBenefitPopupOpener::Benefit> benefits, const CreatorBlueprintSummaryRecord& summary) {
    _benefits = std::move(benefits);
    // Must be set before ShowPages, as a licence on the first page reads it during that call.
    _creatorBlueprintSummaryRecord = summary;
    ShowPages(static_cast<int>(_benefits.size()));
}

void UIUnlockCreatorGradeBenefitPopupPresenter::Show(int index) {
    const auto& [info, isLicense] = _benefits[static_cast<std::size_t>(index)];
    _titleText->Text = (*_textRepo)[info.BenefitTitle];
    _descText->Text = (*_textRepo)[info.BenefitDescForUnlockPopup];
    // Chosen anew on each page, since licence and picture pages can follow each other in one
    // popup.
    _unlockTypeSimpleFSMController->SetStateWithoutTransition(isLicense ? 0 : 1);
    if (!isLicense) {
        _benefitImage->SetCataloguedSpriteAsync(info.UnlockContentImageCatalogued, Framework::Placeholder::Shown);
    } else if (_creatorLicensePresenter) {
        // The summary is dereferenced without a check, which holds because pages are shown only
        // after LoadContents has set it. Where the licence presenter is missing, the page has just
        // its texts.
        _creatorLicensePresenter->LoadContents(_recordCollection->ToUserInfoRecord(), *_creatorBlueprintSummaryRecord);
    }
}

void UIUnlockCreatorGradeBenefitPopupPresenter::Describe(
    ComponentRecord<UIUnlockCreatorGradeBenefitPopupPresenter>& record) {
    using Self = UIUnlockCreatorGradeBenefitPopupPresenter;
    record.Extends<UIPagedPopup>();
    record.Fields<&Self::_titleText, &Self::_descText, &Self::_unlockTypeSimpleFSMController,
                  &Self::_creatorLicensePresenter, &Self::_benefitImage>();
    record.Injects<&Self::_recordCollection, &Self::_textRepo>();
}

namespace {
// Its constructor registers the component at program start.
const RegisterComponent<UIUnlockCreatorGradeBenefitPopupPresenter> registeredUIUnlockCreatorGradeBenefitPopupPresenter;
}

}
