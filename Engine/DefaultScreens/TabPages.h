#pragma once

#include "Engine/Interface/Button.h"
#include "Engine/Interface/ValueEvent.h"

namespace Nimb::Engine {

struct TabPage {
    // Lies over the tab while its page is shown.
    Handle<SceneObject> Selected;
    std::vector<Handle<SceneObject>> Shown;

    static void Describe(Record<TabPage>& record);
};

// A strip of tabs, each with what it shows. A field of this class lists them by its States.
class TabPages : public Component {
public:
    std::vector<TabPage> Pages;
    ValueEvent<int> OnPageChanged;

    int Current() const { return _current; }
    void Select(int page);
    void OnEnable() override { Show(); }
    static void Describe(ComponentRecord<TabPages>& record);

private:
    void Show() const;

    int _current = 0;
};

}
