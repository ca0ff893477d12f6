/*
 * Turns text keys into strings and hands them to a shared tooltip. Each public method looks its
 * texts up at once and keeps them in a closure, which the private Open passes on to
 * UITooltipOpener. The closure runs when the tooltip is there, which can be after a template was
 * loaded, so a later change of the texts does not reach a tooltip already asked for.
 */
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"

#include "Data/Texts/TextRepoUtils.h"
#include "Framework/Widgets/Tooltips/UICommonTooltip.h"

namespace Nimb::Framework {

using TextRepoUtils::Format;

void UICommonTooltipOpener::Open(RectTransform& target, std::function<void(UICommonTooltip&)> initializer,
                                 AutoHide autoHide) {
    // The address is also the key under which UITooltipOpener keeps the instance, so all looks
    // share one view and each load has to replace what the last one left. No place is given, so
    // the quadrants around the target are tried in normal order.
    _tooltipOpener.OpenByPositionController<UICommonTooltip>(
        "UICommonTooltip", target, [initializer = std::move(initializer)](auto* view) { initializer(*view); },
        autoHide);
}

void UICommonTooltipOpener::Open(RectTransform& target, const FormattedTextKey& textKey, AutoHide autoHide) {
    const auto load = [text = Format(_textRepo, textKey)](auto& view) { view.LoadContents(text); };
    // A closure converts to the std::function of the private overload, so this does not call
    // itself.
    Open(target, load, autoHide);
}

void UICommonTooltipOpener::Open(RectTransform& target, const TextKey& titleTextKey, const TextKey& textKey,
                                 AutoHide autoHide) {
    const auto load = [title = _textRepo[titleTextKey], text = _textRepo[textKey]](auto& view) {
        view.LoadContents(title, text);
    };
    Open(target, load, autoHide);
}

void UICommonTooltipOpener::Open(RectTransform& target, const TextKey& titleTextKey, const TextKey& textKey,
                                 std::function<void()> callback, AutoHide autoHide) {
    // The callback is copied in as well, because this call may have returned before the tooltip is
    // filled.
    const auto load = [title = _textRepo[titleTextKey], text = _textRepo[textKey], callback](auto& view) {
        view.LoadContents(title, text, callback);
    };
    Open(target, load, autoHide);
}

void UICommonTooltipOpener::OpenWarningRed(RectTransform& target, const FormattedTextKey& titleTextKey,
                                           const TextKey& textKey, AutoHide autoHide) {
    const auto load = [title = Format(_textRepo, titleTextKey), text = _textRepo[textKey]](auto& view) {
        view.LoadContents_WarningRed(title, text);
    };
    Open(target, load, autoHide);
}

// The red look again. Here the text takes the arguments and the title is plain, the other way
// round than in OpenWarningRed.
void UICommonTooltipOpener::OpenWarning1(RectTransform& target, const TextKey& titleTextKey,
                                         const FormattedTextKey& textKey, AutoHide autoHide) {
    const auto load = [title = _textRepo[titleTextKey], text = Format(_textRepo, textKey)](auto& view) {
        view.LoadContents_WarningRed(title, text);
    };
    Open(target, load, autoHide);
}

void UICommonTooltipOpener::OpenWarningWhite(RectTransform& target, const FormattedTextKey& titleTextKey,
                                             const FormattedTextKey& textKey, AutoHide autoHide) {
    const auto load = [title = Format(_textRepo, titleTextKey), text = Format(_textRepo, textKey)](auto& view) {
        view.LoadContents_WarningWhite(title, text);
    };
    Open(target, load, autoHide);
}

}
