/*
 * Fills a short description of a village from two records and one request. The user record goes
 * through the pipeline to the connected plugs, while the site count and the coordinates are
 * written straight to their texts. The like count comes later from the network, and a version
 * number keeps answers for earlier villages out.
 */
#include "Game/Hud/Widgets/UIElementVillageSimpleInfo.h"

#include "Base/Interface/Texts.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Network/World/UserInteractionApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIElementVillageSimpleInfo> registeredUIElementVillageSimpleInfo;
}

void UIElementVillageSimpleInfo::LoadContents(const SimpleUserRecord& userInfoRecord,
                                              const VillageSimpleRecord& villageSimpleRecord) {
    _pipelineSystemFactory->Build(*PipelineConfigGroup)
        .Add(Framework::SourceOption_SimpleUserRecord{userInfoRecord})
        .Reconnect(_plugConnectBehaviour);
    // Villages have one cell each.
    SetTexts(1, villageSimpleRecord.CellAddress.Coord);
    // Not awaited, so the rest of the view does not wait for the network.
    GetLikeCountAndSetUIAsync(villageSimpleRecord.Owner);
}

void UIElementVillageSimpleInfo::SetTexts(int siteCount, const GCell2& cellCoord) {
    TrySetText(_siteCount, siteCount);
    TrySetText(_coordText, cellCoord.ToString());
}

Task<> UIElementVillageSimpleInfo::GetLikeCountAndSetUIAsync(Mid ownerMid) {
    if (!_userInteractionApi) co_return;
    // Each request takes the next number before it waits. If village A takes 1 and village B takes
    // 2, the answer for A finds _version at 2 and is dropped, whichever of the two arrives first.
    const int version = ++_version;
    const auto counts = co_await IfAlive(*this, _userInteractionApi->GetUserTotalInteractionCountsAsync(ownerMid));
    if (version == _version) TrySetText(_likeCount, counts->totalsegmentlikecount());
}

void UIElementVillageSimpleInfo::Describe(ComponentRecord<UIElementVillageSimpleInfo>& record) {
    using Self = UIElementVillageSimpleInfo;
    record.Fields<&Self::PipelineConfigGroup, &Self::_siteCount, &Self::_likeCount, &Self::_coordText,
                  &Self::_plugConnectBehaviour>();
    record.Injects<&Self::_pipelineSystemFactory, &Self::_userInteractionApi>();
}

}
