#include "Engine/Interface/Theme.h"

#include <fstream>
#include <sstream>

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Records/Json.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

const Theme& Theme::Current() {
    static const Theme theme = [] {
        std::ostringstream text;
        text << std::ifstream(FindResource("Themes/Default.json")).rdbuf();
        return Json::Read<Theme>(text.str());
    }();
    return theme;
}

void Theme::Describe(Record<Theme>& record) {
    record.Field("FontFamily", &Theme::FontFamily);
    record.Field("Background", &Theme::Background);
    record.Field("Panel", &Theme::Panel);
    record.Field("Surface", &Theme::Surface);
    record.Field("Text", &Theme::Text);
    record.Field("MutedText", &Theme::MutedText);
    record.Field("Primary", &Theme::Primary);
    record.Field("PrimaryText", &Theme::PrimaryText);
    record.Field("Accent", &Theme::Accent);
    record.Field("Danger", &Theme::Danger);
    record.Field("Shade", &Theme::Shade);
    record.Field("Shadow", &Theme::Shadow);
    record.Field("HoverTint", &Theme::HoverTint);
    record.Field("PressTint", &Theme::PressTint);
    record.Field("DisabledTint", &Theme::DisabledTint);
    record.Field("SmallText", &Theme::SmallText);
    record.Field("NormalText", &Theme::NormalText);
    record.Field("LargeText", &Theme::LargeText);
    record.Field("TitleText", &Theme::TitleText);
    record.Field("PanelRadius", &Theme::PanelRadius);
    record.Field("ControlRadius", &Theme::ControlRadius);
    record.Field("SmallRadius", &Theme::SmallRadius);
    record.Field("SmallSpace", &Theme::SmallSpace);
    record.Field("NormalSpace", &Theme::NormalSpace);
    record.Field("LargeSpace", &Theme::LargeSpace);
    record.Field("ControlHeight", &Theme::ControlHeight);
    record.Field("FadeTime", &Theme::FadeTime);
}

}
