#include "Features/CreatorStudio/Studio/UICreatorStudioBridgePanelPresenter.h"

#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorStudioBridgePanelPresenter> registeredUICreatorStudioBridgePanelPresenter;
}

void UICreatorStudioBridgePanelPresenter::LoadContents() {
    _bestScorePresenter->LoadContents();
    _blueprintManageButton->Refresh();
    _newAttractionButton->Refresh();
    _creatorRewardButton->LoadContents();
    _creatorLicensePresenter->LoadContents(_recordCollection->ToUserInfoRecord(), *_summary);
}

void UICreatorStudioBridgePanelPresenter::Refresh() {
    _bestScorePresenter->Refresh();
    _blueprintManageButton->Refresh();
    _newAttractionButton->Refresh();
    _creatorRewardButton->LoadContents();
    _creatorLicensePresenter->LoadContents(_recordCollection->ToUserInfoRecord());
}

void UICreatorStudioBridgePanelPresenter::Describe(ComponentRecord<UICreatorStudioBridgePanelPresenter>& record) {
    using Self = UICreatorStudioBridgePanelPresenter;
    record.Field<&Self::_creatorLicensePresenter>();
    record.Field<&Self::_bestScorePresenter>();
    record.Field<&Self::_blueprintManageButton>();
    record.Field<&Self::_newAttractionButton>();
    record.Field<&Self::_creatorRewardButton>();
    record.Inject(&Self::_recordCollection);
    record.Inject(&Self::_summary);
}

}
