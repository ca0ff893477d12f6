#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

class UIUserProfilePresenter;

// A village that the player is asked about, with whose it is.
class UICityRatingVillageCellPresenter : public Component {
public:
    void LoadContents(const CityRatingProfileModel& profile);
    static void Describe(ComponentRecord<UICityRatingVillageCellPresenter>& record);

private:
    Handle<UIText> _nameText, _serialTagText;
    Handle<IRepresentativeImageView> _representativeImage;
    Handle<UIUserProfilePresenter> _userProfilePresenter;
};

}
