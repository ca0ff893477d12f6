#pragma once

#include <string>

#include "Engine/Interface/UIText.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// A notice about something that has a picture of its own.
class UINoticeImage : public Component {
public:
    // The picture comes when it is loaded.
    void LoadContents(std::string assetRef, const std::string& name, const std::string& text);
    static void Describe(ComponentRecord<UINoticeImage>& record);

private:
    Handle<UIElementImageAsync> _image;
    Handle<UIText> _name;
    Handle<UIText> _text;
};

}
