/*
 * Fills the welcome notice and hands the start position of its stamp to a callback. LoadContents
 * stores the callback and the visited flag for StartEff, so it has to come first, or nobody is
 * told. FootprintSteps makes that call when the notice starts.
 */
#include "Framework/Screens/Notices/UINoticeFootprint.h"

#include "Base/Numbers/Vectors.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Screens/Notices/NoticeEnd.h"

namespace Nimb::Framework {

namespace {

// Takes the place of an animation.
struct FootprintSteps : NoticeEnd {
    void OnStart() override {
        NoticeEnd::OnStart();
        GetComponent<UINoticeFootprint>()->StartEff();
    }
};

const RegisterScreen<UINoticeFootprint, FootprintSteps> registeredUINoticeFootprint("UINoticeFootprint",
                                                                                    ScreenKind::Notice);

}

void UINoticeFootprint::LoadContents(const std::string& title, StampCallback callback, bool alreadyVisited) {
    _titleText->Text = title;
    _effectPlayTimingCallback = std::move(callback);
    _alreadyVisited = alreadyVisited;
    // The group is optional, and its stamp is seen on a first visit only.
    if (_footprintEffectGroup) _footprintEffectGroup->SetActive(!alreadyVisited);
}

void UINoticeFootprint::StartEff() {
    // Repeat visits are reported too, with the flag true. The callback is kept, so each further
    // call reports again.
    if (_effectPlayTimingCallback) _effectPlayTimingCallback(XY(_startPos->Position()), _alreadyVisited);
}

void UINoticeFootprint::Describe(ComponentRecord<UINoticeFootprint>& record) {
    using Self = UINoticeFootprint;
    record.Fields<&Self::_titleText, &Self::_startPos>();
    // The stamp that flies away is enough.
    record.Field<&Self::_footprintEffectGroup>().With(LeftOut{});
    record.Operations<&Self::StartEff>();
}

}
