/*
 * Shows a village's name, tag, picture and owner from one profile record, leaving the picture and
 * the owner to views of their own.
 */
#include "Features/Showcase/Rating/Panel/UICityRatingVillageCellPresenter.h"

#include <fmt/format.h>

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Cities/CityRatingProfileModel.h"

namespace Nimb::Game {

void UICityRatingVillageCellPresenter::LoadContents(const CityRatingProfileModel& profile) {
    _nameText->Text = profile.Name;
    // Pads with zeros to six digits: 42 becomes #000042, while a longer number such as 1234567
    // keeps all its digits.
    _serialTagText->Text = fmt::format("#{:06}", profile.SerialTag.GetValue());
    _representativeImage->Load(profile.RepresentativeImageKey, profile.RepresentativeImageUrl);
    // Without an owner's profile the owner view is left untouched, so a cell that is filled again
    // keeps what that view showed before.
    if (profile.Mypo) _userProfilePresenter->LoadContents(*profile.Mypo, profile.CreatorGrade);
}

void UICityRatingVillageCellPresenter::Describe(ComponentRecord<UICityRatingVillageCellPresenter>& record) {
    using Self = UICityRatingVillageCellPresenter;
    record.Fields<&Self::_nameText, &Self::_serialTagText, &Self::_representativeImage, &Self::_userProfilePresenter>();
}

namespace {
const RegisterComponent<UICityRatingVillageCellPresenter> registeredUICityRatingVillageCellPresenter;
}

}
