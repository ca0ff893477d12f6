/*
 * Fills the two labels of a building, its name and its type, from a segment record or, for the
 * name, from a bare key. Ordinary buildings are answered at once from local texts. Attractions are
 * asked of a repo and written when the answer arrives. Each label keeps one cancellation source,
 * which every load replaces, so an earlier answer that comes late finds its token cancelled and
 * writes nothing.
 */
#include "Game/Previews/Labels/BuildingLabels.h"

#include "Data/Tables/Buildings/BuildingTextRepo.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/UIText.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Network/World/AttractionInfoRepo.h"
#include "Network/World/AttractionNameRepo.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBuildingNamePresenter> registeredUIBuildingNamePresenter;
const RegisterComponent<UIBuildingTypePresenter> registeredUIBuildingTypePresenter;

// Cancels whatever still runs under the old source before handing out a token of a fresh one. A
// cancelled source cannot be used again, hence the assignment.
CancellationToken Replace(CancellationSource& source) {
    source.CancelAndDispose();
    source = {};
    return source.Token();
}

}

// Clears the text first, so that without a record the label is empty instead of showing what the
// template holds.
void UIBuildingNamePresenter::Construct(Optional<SegmentRecord> segmentRecord) {
    SetBuildingName({});
    if (segmentRecord) LoadContents(*segmentRecord);
}

void UIBuildingNamePresenter::SetBuildingName(const std::string& buildingName) { _buildingName->Text = buildingName; }

const std::string& UIBuildingNamePresenter::BuildingName() const { return _buildingName->Text; }

std::string UIBuildingNamePresenter::UsualName(const BuildingKey& key) const {
    return Data::BuildingTextRepo(*_textRepo, *_buildingTable).Name(key);
}

void UIBuildingNamePresenter::LoadContents(const SegmentRecord& segmentRecord) {
    // The name repo is optional. Where none is bound, even an attraction gets the usual name of
    // its key.
    if (!SegmentRecordUtils::IsAttraction(segmentRecord) || !_attractionNameRepo) {
        return LoadContents(segmentRecord.BuildingKey);
    }
    LoadNameAsync(segmentRecord.Guid, segmentRecord.BuildingKey, Replace(_cts));
}

void UIBuildingNamePresenter::LoadContents(const BuildingKey& buildingKey) {
    // The token is not needed here, but the call is: without it a pending attraction name could
    // still overwrite this one.
    Replace(_cts);
    SetBuildingName(UsualName(buildingKey));
}

Task<> UIBuildingNamePresenter::LoadNameAsync(SegmentGuid guid, BuildingKey key, CancellationToken token) {
    SetBuildingName({});
    const std::optional<std::string> name = co_await _attractionNameRepo->GetAsync(guid);
    // Checked before any member is touched, since OnDestroy cancels too and the component may be
    // gone by now. An attraction without a name of its own falls back to the usual one.
    if (!token.IsRequested()) SetBuildingName(name ? *name : UsualName(key));
}

void UIBuildingNamePresenter::Describe(ComponentRecord<UIBuildingNamePresenter>& record) {
    using Self = UIBuildingNamePresenter;
    record.Fields<&Self::_buildingName>();
    record.Injects<&Self::_textRepo, &Self::_buildingTable, &Self::_attractionNameRepo>();
    record.Construct(&Self::Construct);
}

void UIBuildingTypePresenter::Construct(Optional<SegmentRecord> segmentRecord) {
    _buildingType->Text.clear();
    if (segmentRecord) LoadContents(*segmentRecord);
}

void UIBuildingTypePresenter::LoadContents(const SegmentRecord& segmentRecord) {
    // Taken before the branch, so that an ordinary building also cancels the request of an
    // attraction shown earlier.
    const CancellationToken token = Replace(_cts);
    if (SegmentRecordUtils::IsAttraction(segmentRecord) && _attractionInfoRepo) {
        LoadMakerAsync(segmentRecord.Guid, token);
    } else {
        _buildingType->Text = TextRepoAccessHelper::BuildingType_Name(
            *_textRepo, BuildingKeyUtils::GetBuildingType(segmentRecord.BuildingKey));
    }
}

Task<> UIBuildingTypePresenter::LoadMakerAsync(SegmentGuid guid, CancellationToken token) {
    _buildingType->Text.clear();
    const std::shared_ptr<AttractionInfoRecord> info = co_await _attractionInfoRepo->GetAsync(guid);
    if (token.IsRequested()) co_return;
    // Without an info record the attraction counts as somebody else's and gets the general text.
    const bool isOwn = info && info->IsOriginMaker(_userRecord->Mid);
    _buildingType->Text = (*_textRepo)[isOwn ? TermTextKeys::MyAttraction : TermTextKeys::Attraction];
}

void UIBuildingTypePresenter::Describe(ComponentRecord<UIBuildingTypePresenter>& record) {
    using Self = UIBuildingTypePresenter;
    record.Fields<&Self::_buildingType>();
    record.Injects<&Self::_userRecord, &Self::_attractionInfoRepo, &Self::_textRepo>();
    record.Construct(&Self::Construct);
}

}
