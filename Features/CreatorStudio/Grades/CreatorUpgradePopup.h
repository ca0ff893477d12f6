#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Celebrates a new grade: the sign of the old one gives way.
class CreatorUpgradePopupOpener : public Object {
public:
    explicit CreatorUpgradePopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Ends when the popup is closed.
    Task<> OpenAsync(const CreatorGradeInfo& newGrade);

private:
    Framework::PopupOpener& _popupOpener;
};

class UICreatorUpgradePopupPresenter : public Component {
public:
    void LoadContents(const CreatorGradeInfo& newGrade);
    void HandleOnClickTouchScreen();
    static void Describe(ComponentRecord<UICreatorUpgradePopupPresenter>& record);

private:
    Task<> CloseLaterAsync();

    Handle<UICreatorGradeIconPresenter> _currentGrade, _nextGrade;
    Handle<UIText> _nextGradeNameText;
    // Until it closes by itself.
    float _duration = 4;
    const TextRepo* _textRepo = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
};

}
