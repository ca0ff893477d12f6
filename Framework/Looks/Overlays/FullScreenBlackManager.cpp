/*
 * Lets several users share each of two black overlays. Requests are counted for each overlay, and
 * the fading of the call that flips its toggle is the one used; other calls change only the count.
 */
#include "Framework/Looks/Overlays/FullScreenBlackManager.h"

#include "Engine/Interface/UIImage.h"

namespace Nimb::Framework {

FullScreenBlackManager::FullScreenBlackManager(RectTransform& foreground, RectTransform& background)
    : _foreground(foreground), _background(background) {}

FullScreenBlackManager::HeldOverlay::HeldOverlay(RectTransform& rectangle)
    : Overlay(*rectangle.GetComponent<UIImage>()) {}

void FullScreenBlackManager::HeldOverlay::Set(Fading fading) {
    if (Toggle.Inc()) Overlay.Show(fading);
}
void FullScreenBlackManager::HeldOverlay::Unset(Fading fading) {
    if (Toggle.Dec()) Overlay.Hide(fading);
}

}
