/*
 * Moves a row of equal texts to the left without a visible seam, and removes itself when the
 * closing time is reached. The longer LoadContents picks the text for the player's language and
 * hands it to the shorter one, which fills each copy.
 */
#include "Features/Mail/Notices/UIAnnouncementTickerPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/SelfLocalizedText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

void UIAnnouncementTickerPresenter::LoadContents(const std::string& content, std::string guid, UtcTime closeTime) {
    Guid = std::move(guid);
    LoadContents(SelfLocalizedText::Deserialize(content).GetText(*_textRepo), closeTime);
}

void UIAnnouncementTickerPresenter::LoadContents(const std::string& content, UtcTime closeTime) {
    for (const Handle<UIText>& text : _texts) text->Text = content;
    _closeTime = closeTime;
}

void UIAnnouncementTickerPresenter::OnUpdate() {
    if (ClockUtils::Now(*_clock) >= _closeTime) return CloseSelf();
    const float period = _texts.front()->Rectangle().Size().x + _layoutGroup->Spacing;
    Vector3 place = _contentTransform->LocalPosition();
    place.x -= _speed * Time::Delta();
    // A jump of one period puts the next copy exactly where the last one was. With a width of 300
    // and a spacing of 20, -322 is past -320 and becomes -2.
    if (place.x < -period) place.x += period;
    _contentTransform->SetLocalPosition(place);
}

void UIAnnouncementTickerPresenter::Describe(ComponentRecord<UIAnnouncementTickerPresenter>& record) {
    using Self = UIAnnouncementTickerPresenter;
    record.Fields<&Self::_texts, &Self::_layoutGroup, &Self::_contentTransform, &Self::_animator, &Self::_speed>();
    record.Injects<&Self::_textRepo, &Self::_clock>();
}

namespace {
const RegisterComponent<UIAnnouncementTickerPresenter> registeredUIAnnouncementTickerPresenter;
}

}
