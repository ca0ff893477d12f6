#include "Features/Showcase/Rating/Visit/UICityRatingFaces.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Profiles/MypoPortrait.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

void UICityRatingFaces::OnStart() {
    if (!_mypo->PipoCostumeAppearance) return;
    PipoCostumeAppearance looks = *_mypo->PipoCostumeAppearance;
    for (std::size_t score = 0; score < _faces.size(); ++score) {
        looks.EyebrowFashionKey = _moods.at(score).Eyebrow;
        looks.EyeFashionKey = _moods[score].Eye;
        looks.MouthFashionKey = _moods[score].Mouth;
        _faces[score]->LoadContents(looks);
    }
}

void UICityRatingFaces::Mood::Describe(Record<Mood>& record) {
    record.Field<&Mood::Eyebrow>();
    record.Field<&Mood::Eye>();
    record.Field<&Mood::Mouth>();
}

void UICityRatingFaces::Describe(ComponentRecord<UICityRatingFaces>& record) {
    record.Fields<&UICityRatingFaces::_faces, &UICityRatingFaces::_moods>();
    record.Injects<&UICityRatingFaces::_mypo>();
}

namespace {
const RegisterComponent<UICityRatingFaces> registeredUICityRatingFaces;
}

}
