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
    record.Field<&Theme::FontFamily>();
    record.Field<&Theme::Background>();
    record.Field<&Theme::Panel>();
    record.Field<&Theme::Surface>();
    record.Field<&Theme::Text>();
    record.Field<&Theme::MutedText>();
    record.Field<&Theme::Primary>();
    record.Field<&Theme::PrimaryText>();
    record.Field<&Theme::Accent>();
    record.Field<&Theme::Danger>();
    record.Field<&Theme::Shade>();
    record.Field<&Theme::Shadow>();
    record.Field<&Theme::HoverTint>();
    record.Field<&Theme::PressTint>();
    record.Field<&Theme::DisabledTint>();
    record.Field<&Theme::SmallText>();
    record.Field<&Theme::NormalText>();
    record.Field<&Theme::LargeText>();
    record.Field<&Theme::TitleText>();
    record.Field<&Theme::PanelRadius>();
    record.Field<&Theme::ControlRadius>();
    record.Field<&Theme::SmallRadius>();
    record.Field<&Theme::SmallSpace>();
    record.Field<&Theme::NormalSpace>();
    record.Field<&Theme::LargeSpace>();
    record.Field<&Theme::ControlHeight>();
    record.Field<&Theme::FadeTime>();
}

}
