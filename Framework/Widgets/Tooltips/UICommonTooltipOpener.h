/*
 * Declares the ways to open the common tooltip by text keys instead of strings. The public methods
 * differ in the look they choose and in which of title and text is a formatted key, and they all
 * end in the private Open, which takes a function that fills the view.
 */
#pragma once

#include "Data/Texts/FormattedTextKey.h"
#include "Framework/Widgets/Tooltips/UITooltipOpener.h"

namespace Nimb::Framework {

// Says texts of the game in a tooltip.
class UICommonTooltipOpener : public Object {
public:
    // Both are kept as references, so they have to outlive this object.
    UICommonTooltipOpener(const TextRepo& textRepo, UITooltipOpener& tooltipOpener)
        : _textRepo(textRepo), _tooltipOpener(tooltipOpener) {}

    void Open(RectTransform& target, const FormattedTextKey& textKey, AutoHide autoHide = AutoHide::Yes);
    void Open(RectTransform& target, const TextKey& titleTextKey, const TextKey& textKey,
              AutoHide autoHide = AutoHide::Yes);
    // With a button that calls this.
    void Open(RectTransform& target, const TextKey& titleTextKey, const TextKey& textKey,
              std::function<void()> callback, AutoHide autoHide = AutoHide::Yes);
    void OpenWarningRed(RectTransform& target, const FormattedTextKey& titleTextKey, const TextKey& textKey,
                        AutoHide autoHide = AutoHide::Yes);
    // Shows the same red look as OpenWarningRed, but with the formatted key for the text instead
    // of the title.
    void OpenWarning1(RectTransform& target, const TextKey& titleTextKey, const FormattedTextKey& textKey,
                      AutoHide autoHide = AutoHide::Yes);
    void OpenWarningWhite(RectTransform& target, const FormattedTextKey& titleTextKey, const FormattedTextKey& textKey,
                          AutoHide autoHide = AutoHide::Yes);

private:
    void Open(RectTransform& target, std::function<void(UICommonTooltip&)> initializer, AutoHide autoHide);

    const TextRepo& _textRepo;
    UITooltipOpener& _tooltipOpener;
};

}
