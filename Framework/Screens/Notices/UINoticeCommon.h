#pragma once

#include <functional>
#include <string>

#include "Base/Scenes/DropdownBuilder.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// One line that tells what has just happened, with a picture and sometimes something to tap.
class UINoticeCommon : public Component {
public:
    enum class IconType { Default = 0, CollectingBook = 1, Mail = 2, Construction = 3 };

    void LoadContents(const std::string& text, IconType iconType);
    void LoadContents(Sprite* sprite, const std::string& text);
    // The callback is called once, however often the button is tapped.
    void LoadContents(const std::string& text, std::function<void()> callback, IconType iconType);

    DropdownBuilder::Choices GetParameterDropdown() const;
    static void Describe(ComponentRecord<UINoticeCommon>& record);

private:
    enum class Line { Plain = 0, WithButton = 1 };
    void Show(Line line);

    Handle<SimpleFSMController> _fsmController;
    Handle<UIImage> _image;
    Handle<UIText> _text;
    Handle<UIText> _textWithButton;
    Handle<Button> _button;
    // Its states are the icon types.
    Handle<SimpleFSMController> _iconFsmController;
    Handle<Animator> _animator;
    // Tells the animator which line it moves. May be empty.
    std::string _typeParameterName;
};

}
