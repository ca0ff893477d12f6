/*
 * Opens common and quest notices below one root, and lets a scene component open one without code.
 * The Open overloads pick a template and pass their arguments to the private Show, which makes the
 * notice, fills it and lays out the root again. UINoticeActionBehaviour takes the same path with a
 * stored message, or goes to the alert for a warning.
 */
#include "Framework/Screens/Notices/UINoticeOpener.h"

#include "Base/Records/PlayCondition.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Notices/UINoticeQuest.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<UINoticeActionBehaviour> registeredUINoticeActionBehaviour;

constexpr DebugLogger uINoticeOpenerLogger("UINoticeOpener");
}

UINoticeOpener::UINoticeOpener(RectTransform& root, const TextRepo& textRepo)
    : _root(root),
      _textRepo(textRepo),
      _noticeCommonTemplate("UINoticeCommon", uINoticeOpenerLogger),
      _noticeQuestTemplate("UINoticeQuest", uINoticeOpenerLogger) {}

template <class T, class... Contents>
void UINoticeOpener::Show(const NoticeTemplate& original, const Contents&... contents) {
    auto* notice = original.Show<T>(*_root);
    // While the template is not loaded the notice is dropped; it is not kept for later.
    if (!notice) return;
    // The argument types choose the overload: a sprite followed by a string takes the one with the
    // picture.
    notice->LoadContents(contents...);
    // Comes after the contents are set, so that the layout is worked out from the new text and not
    // from what the template held.
    LayoutRebuilder::ForceRebuildLayoutImmediate(*_root);
}

void UINoticeOpener::Open(const std::string& message, IconType iconType) {
    Show<UINoticeCommon>(_noticeCommonTemplate, message, iconType);
}

void UINoticeOpener::Open(const TextKey& textKey) { Open(_textRepo[textKey], IconType::Default); }

void UINoticeOpener::Open(Sprite* sprite, const std::string& message) {
    Show<UINoticeCommon>(_noticeCommonTemplate, sprite, message);
}

void UINoticeOpener::Open(const std::string& message, std::function<void()> callback, IconType iconType) {
    Show<UINoticeCommon>(_noticeCommonTemplate, message, callback, iconType);
}

void UINoticeOpener::Open(const PlayCondition& conditionInfo, const PlayConditionProgress& progress) {
    Show<UINoticeQuest>(_noticeQuestTemplate, conditionInfo, progress);
}

void UINoticeActionBehaviour::Execute() {
    if (!_noticeOpener) return;
    switch (_noticeType) {
        case NoticeType::Common: return _noticeOpener->Open(_message, UINoticeCommon::IconType::Default);
        case NoticeType::Warning: return _alert->Pop(_message);
    }
    // Reached only by a value outside the enum, such as a stored 2, since both named types return
    // above.
    throw ArgumentOutOfRangeException("NoticeType: " + std::to_string(static_cast<int>(_noticeType)));
}

void UINoticeActionBehaviour::Describe(ComponentRecord<UINoticeActionBehaviour>& record) {
    using Self = UINoticeActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_noticeType, &Self::_message>();
    record.Injects<&Self::_noticeOpener, &Self::_alert>();
}

}
