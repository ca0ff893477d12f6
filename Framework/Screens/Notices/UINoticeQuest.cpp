/*
 * Shows how far a condition has come, with a title from the injected text builder, a count, and
 * another state once the target is reached.
 */
#include "Framework/Screens/Notices/UINoticeQuest.h"

#include <fmt/format.h>

#include "Base/Records/PlayCondition.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/NoticeEnd.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UINoticeQuest, NoticeEnd> registeredUINoticeQuest("UINoticeQuest", ScreenKind::Notice);
}

void UINoticeQuest::LoadContents(const PlayCondition& conditionInfo, const PlayConditionProgress& progress) {
    // The comparison becomes the state number: 3 of 5 gives 0, while 5 of 5 and 6 of 5 give 1.
    _fsmController->SetStateWithoutTransition(progress.Current >= progress.Target);
    // A missing builder and a condition without a text both end as nullopt, so the title takes the
    // same fallback.
    const auto description = _conditionTexts ? _conditionTexts->GetConditionDesc(conditionInfo) : std::nullopt;
    _textTitle->Text = description.value_or("");
    _textCount->Text = fmt::format("{}/{}", progress.Current, progress.Target);
}

void UINoticeQuest::Describe(ComponentRecord<UINoticeQuest>& record) {
    using Self = UINoticeQuest;
    record.Fields<&Self::_fsmController, &Self::_textTitle>();
    record.Field<&Self::_textCount>().With(Label{""});
    record.Injects<&Self::_conditionTexts>();
}

}
