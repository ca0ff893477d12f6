/*
 * Offers Open in several forms, for plain lines, pictures, buttons and progress, and an action
 * component that opens a line from values set in the scene. The opener owns both templates, and
 * each new notice is made from one of them below the same root.
 */
#pragma once

#include <functional>
#include <string>

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/Screens/Notices/NoticeTemplate.h"
#include "Framework/Screens/Notices/UINoticeCommon.h"

namespace Nimb::Framework {

// Tells the player what has just happened, in lines that go by themselves.
class UINoticeOpener : public Object {
public:
    using IconType = UINoticeCommon::IconType;

    UINoticeOpener(RectTransform& root, const TextRepo& textRepo);

    void Open(const std::string& message, IconType iconType);
    void Open(const TextKey& textKey);
    void Open(Sprite* sprite, const std::string& message);
    // With a button that runs the callback.
    void Open(const std::string& message, std::function<void()> callback, IconType iconType);
    void Open(const PlayCondition& conditionInfo, const PlayConditionProgress& progress);

private:
    // T needs a LoadContents that takes these contents. The body is in the source file, where its
    // uses are.
    template <class T, class... Contents>
    void Show(const NoticeTemplate& original, const Contents&... contents);

    const Handle<RectTransform> _root;
    // Held by reference, so it has to outlive the opener.
    const TextRepo& _textRepo;
    const NoticeTemplate _noticeCommonTemplate;
    const NoticeTemplate _noticeQuestTemplate;
};

// Lets a template say something.
class UINoticeActionBehaviour : public ActionBehaviour {
public:
    // Common goes to the notice opener, Warning to the alert.
    enum class NoticeType { Common = 0, Warning = 1 };

    void Execute() override;
    static void Describe(ComponentRecord<UINoticeActionBehaviour>& record);

private:
    NoticeType _noticeType = NoticeType::Common;
    std::string _message;
    Optional<UINoticeOpener> _noticeOpener;
    Optional<Alert> _alert;
};

}
