#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOption.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// One of several things to choose from.
class UISelectPopupItem : public Component {
public:
    Event<int> OnSelectItem;

    // Throws an ArgumentOutOfRangeException for a type that cannot be drawn, such as a new thing that was chosen
    // before.
    void SetContent(const std::string& text, int index,
                    SelectPopupOptionType optionType = SelectPopupOptionType::Normal);
    void SetColor(Color color) { _image->Color = color; }
    void OnClick() { OnSelectItem(_index); }
    static void Describe(ComponentRecord<UISelectPopupItem>& record);

private:
    Handle<UIText> _text;
    Handle<UIImage> _image;
    // Normal, selected, new, and the same once more for constants.
    Handle<Framework::SimpleFSMController> _fsmController;
    int _index = 0;
};

}
