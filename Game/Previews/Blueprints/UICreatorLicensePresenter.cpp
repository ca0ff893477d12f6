/*
 * Fills the card of a creator with the name, the grade and, where given, the totals of likes and
 * sales. The LoadContents that takes only a user record does the main work: it chooses the record,
 * rebuilds the pipeline and shows the grade and profile. The other two overloads lead to it, and
 * the one with a summary adds the counts afterwards.
 */
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"

#include <sstream>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorLicensePresenter> registeredUICreatorLicensePresenter;
}

void UICreatorLicensePresenter::LoadContents(const UserInfoRecord& creator) {
    // What a screen knows of the player may be old.
    const bool isPlayer = creator.User.Mid == _recordCollection->User.Mid;
    // A copy, so the replacement name below does not get into the caller's record.
    UserInfoRecord shown = isPlayer ? _recordCollection->ToUserInfoRecord() : creator;
    // The server still knows the ids of those who have left, and nothing else.
    const bool hasLeft = shown.User.Name.empty();
    if (hasLeft) shown.User.Name = (*_textRepo)[Data::SocialTextKeys::AlertPlayerHasLeft];
    if (_serialTag) _serialTag->SetActive(!hasLeft);
    // The old pipeline is taken down before the new one is built, so a card used for a second
    // creator does not stay connected to the first.
    _pipelineSystemFactory->Destroy(_pipeline->Owner());
    // The source gets the record as it is now, so the name must have been replaced before this.
    _pipelineSystemFactory->Build(*_pipeline).Add(Framework::SourceOption_UserInfoRecord{shown}).Connect();
    // Uses the chosen record, so the player's own card shows the grade from the record collection
    // and not the one passed in.
    ShowGrade(shown.User);
    if (_userProfilePresenter) _userProfilePresenter->LoadContents(shown);
}

void UICreatorLicensePresenter::ShowGrade(const SimpleUserRecord& creator) const {
    const auto* found = _creatorGradeTable->GetAppropriateInfo(creator.CreatorGrade, creator.CreatorExp).Info;
    // Without a matching row the first one of the table is used, so the table must not be empty.
    const Data::CreatorGradeInfo& grade = found ? *found : *_creatorGradeTable->begin();
    _creatorIconImage->Sprite = _creatorGradeIconCatalog->GetSprite(grade.CreatorGrade, grade.CreatorGradeSubLevel);
    // A small card has the sign only, and its name texts are left untouched.
    if (_sizeType == SizeType::Small) return;
    // The name is split at white space. "Rising Star" would give "Rising" and "Star"; a single
    // word leaves the second text empty, and a third word is not shown.
    std::istringstream words((*_textRepo)[Data::TextKey(grade.Name)]);
    std::string first, second;
    words >> first >> second;
    TrySetText(_firstGradeName, first);
    TrySetText(_lastGradeName, second);
}

void UICreatorLicensePresenter::LoadContents(const UserInfoRecord& creator,
                                             const CreatorBlueprintSummaryRecord& summary) {
    LoadContents(creator);
    // Switched on only here, where a summary is at hand to fill the counts.
    if (_counts) _counts->SetActive(true);
    TrySetText(_likeCountText, ToStringInCommaStyle(summary.BlueprintLikeCount));
    TrySetText(_sellCountText, ToStringInCommaStyle(summary.BlueprintSellCount));
}

void UICreatorLicensePresenter::LoadContents(const CreatorLicenseRecord& license) {
    LoadContents(license.UserInfoRecord, license.CreatorBlueprintSummaryRecord);
}

void UICreatorLicensePresenter::Describe(ComponentRecord<UICreatorLicensePresenter>& record) {
    using Self = UICreatorLicensePresenter;
    record
        .Fields<&Self::_sizeType, &Self::_pipeline, &Self::_creatorIconImage, &Self::_firstGradeName,
                &Self::_lastGradeName, &Self::_sellCountText, &Self::_likeCountText, &Self::_counts, &Self::_serialTag,
                &Self::_userProfilePresenter, &Self::_youMarkTweener, &Self::_creatorGradeIconCatalog>();
    record.Injects<&Self::_pipelineSystemFactory, &Self::_creatorGradeTable, &Self::_textRepo,
                   &Self::_recordCollection>();
}

}
