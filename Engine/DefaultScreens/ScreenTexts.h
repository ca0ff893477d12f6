#pragma once

#include "Engine/Interface/UIText.h"

namespace Nimb::Engine {

// Takes no room while it is empty.
class PatientText : public UIText {
public:
    float PreferredSize(Axis axis) const override { return Text.empty() ? 0 : UIText::PreferredSize(axis); }
    static void Describe(ComponentRecord<PatientText>& record) { record.Extends<UIText>(); }
};

// Ends in three dots where it finds no room.
class OneLineText : public UIText {
public:
    float PreferredSize(Axis axis) const override;
    static void Describe(ComponentRecord<OneLineText>& record);

protected:
    std::string ShownText() override;

private:
    struct Shortened {
        std::string Text;
        float Width = 0;
        std::string Shown;
    };
    Shortened _last;
};

}
