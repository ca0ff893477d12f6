#include "Game/Previews/Blueprints/CreatorLicenseDesignBehaviours.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CreatorLicenseDesignSettingBehaviour> registeredCreatorLicenseDesignSettingBehaviour;
const RegisterComponent<CreatorProfileDesignSettingBehaviour> registeredCreatorProfileDesignSettingBehaviour;

}

void CreatorLicenseDesignSettingBehaviour::SetGrade(CreatorGrade grade) {
    const CreatorLicenseDesignCatalog& designs = *_creatorLicenseDesignCatalog;
    if (const auto* usual = designs.DefaultCreatorLicenseDesignSetting()) ApplyDesign(*usual);
    ApplyDesign(designs.GetLicenseDesignSetting(grade));
}

void CreatorLicenseDesignSettingBehaviour::ApplyDesign(const CreatorLicenseDesignSetting& setting) const {
    setting.BG1.ApplyTo(BG1);
    setting.BG2.ApplyTo(BG2);
    setting.BG3.ApplyTo(BG3);
    setting.Light.ApplyTo(Light1);
    setting.Light2.ApplyTo(Light2);
    setting.Pattern.ApplyTo(Pattern);
    setting.FirstGradeName.ApplyTo(FirstGradeName);
    setting.SecondGradeName.ApplyTo(SecondGradeName);
    setting.CreatorText.ApplyTo(CreatorText);
    setting.SellAndLikeBG.ApplyTo(LikeBG);
    setting.SellAndLikeBG.ApplyTo(SellBG);
    if (const auto* special = dynamic_cast<const CreatorLicenseSpecialDesignSetting*>(&setting)) {
        ApplySpecialDesign(*special);
    }
}

void CreatorLicenseDesignSettingBehaviour::ApplySpecialDesign(const CreatorLicenseSpecialDesignSetting& setting) const {
    setting.Name.ApplyTo(Name);
    setting.NameBG.ApplyTo(NameBG);
    setting.SerialTag.ApplyTo(SerialTag);
    setting.SerialTagBG.ApplyTo(SerialTagBG);
    setting.SellAndLikeText.ApplyTo(LikeText);
    setting.SellAndLikeText.ApplyTo(SellText);
    setting.SpecialPattern.ApplyTo(SpecialPattern);
}

void CreatorLicenseDesignSettingBehaviour::Describe(ComponentRecord<CreatorLicenseDesignSettingBehaviour>& record) {
    record.Field<&CreatorLicenseDesignSettingBehaviour::BG1>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::BG2>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::BG3>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::Light1>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::Light2>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::Pattern>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::FirstGradeName>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::SecondGradeName>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::CreatorText>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::LikeBG>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::SellBG>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::Name>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::NameBG>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::SerialTag>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::SerialTagBG>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::LikeText>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::SellText>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::SpecialPattern>();
    record.Field<&CreatorLicenseDesignSettingBehaviour::_creatorLicenseDesignCatalog>();
}

void CreatorProfileDesignSettingBehaviour::SetGrade(CreatorGrade grade) {
    const CreatorLicenseDesignCatalog& designs = *_creatorLicenseDesignCatalog;
    if (const auto* usual = designs.DefaultCreatorProfileDesignSetting()) ApplyDesign(*usual);
    ApplyDesign(designs.GetProfileDesignSetting(grade));
}

void CreatorProfileDesignSettingBehaviour::ApplyDesign(const CreatorProfileDesignSetting& setting) const {
    setting.Tile.ApplyTo(Tile);
    setting.Deco.ApplyTo(Deco);
}

void CreatorProfileDesignSettingBehaviour::Describe(ComponentRecord<CreatorProfileDesignSettingBehaviour>& record) {
    record.Field<&CreatorProfileDesignSettingBehaviour::Tile>();
    record.Field<&CreatorProfileDesignSettingBehaviour::Deco>();
    record.Field<&CreatorProfileDesignSettingBehaviour::_creatorLicenseDesignCatalog>();
}

}
