/*
 * Declares the popup that pages through grade benefits. Beside the list it keeps the creator's
 * summary, which is the same for all pages and is needed by the licence page.
 */
#pragma once

#include <optional>
#include <vector>

#include "Game/Flows/Unlocks/UIPagedPopup.h"
#include "Game/Flows/Unlocks/UnlockCreatorGradeBenefitPopupOpener.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

class UIUnlockCreatorGradeBenefitPopupPresenter : public UIPagedPopup {
public:
    void LoadContents(std::vector<UnlockCreatorGradeBenefitPopupOpener::Benefit> benefits,
                      const CreatorBlueprintSummaryRecord& summary);
    static void Describe(ComponentRecord<UIUnlockCreatorGradeBenefitPopupPresenter>& record);

private:
    void Show(int index) override;

    Handle<UIText> _titleText;
    Handle<UIText> _descText;
    // 0 shows the licence, 1 the picture.
    Handle<Framework::SimpleFSMController> _unlockTypeSimpleFSMController;
    // May be missing.
    Handle<ICreatorLicensePresenter> _creatorLicensePresenter;
    Handle<Framework::UIElementImageAsync> _benefitImage;
    const RecordCollection* _recordCollection = nullptr;
    const TextRepo* _textRepo = nullptr;
    // Empty until LoadContents, as there is no summary to show before that.
    std::optional<CreatorBlueprintSummaryRecord> _creatorBlueprintSummaryRecord;
    // The page index is the index here. The mark in each entry chooses between licence and
    // picture.
    std::vector<UnlockCreatorGradeBenefitPopupOpener::Benefit> _benefits;
};

}
