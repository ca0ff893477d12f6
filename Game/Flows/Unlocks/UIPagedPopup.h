#pragma once

#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// Tells of one thing at a time. A tap turns the page, and one on the last page leaves.
class UIPagedPopup : public Component {
public:
    // Forced, it leaves from any page.
    void HandleClickClose(bool forceClose);
    void HandleClickSkip() { Close(); }
    static void Describe(ComponentRecord<UIPagedPopup>& record);

protected:
    void ShowPages(int count);
    virtual void Show(int index) = 0;
    virtual void OnClose() {}
    void Close();
    bool IsClosed() const { return _isClosed; }
    int Index() const { return _index; }

    // Hidden unless there are several.
    static void ShowAmount(SceneObject& place, UIText& text, int amount);

private:
    void ShowPage(int index);

    Handle<UIText> _paginationText;
    // Only where there are several pages. May be missing.
    Handle<Button> _skipButton;
    int _index = 0;
    int _count = 0;
    bool _isClosed = false;
};

}
