#pragma once

#include "Game/Flows/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Game/Previews/Fwd.h"

// How players show others what they have made: links, QR codes and cards.
namespace Nimb::Game {

class QRCodeImage;
class BuildingConstructPriceChecker;
class BuildingPreviewImage;
class RenderUIIntoTextureBehaviour;
class UIBuildingSizePresenter;
class UICreatorLicensePresenter;
class UIUserNameText;
enum class DeepLinkActionType;

}
