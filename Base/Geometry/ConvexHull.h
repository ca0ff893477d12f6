#pragma once

#include <deque>
#include <utility>
#include <vector>

#include "Base/Geometry/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Vector.h"

namespace Nimb::Base::ConvexHull {

// Grows and shrinks at both ends. An empty one throws an IndexOutOfRangeException where it would need an element.
template <class T>
class CircularList : public std::deque<T> {
public:
    using std::deque<T>::deque;

    T& First() { return NotEmpty().front(); }
    T& Last() { return NotEmpty().back(); }
    void PushFirst(const T& element) { this->push_front(element); }
    void PushLast(const T& element) { this->push_back(element); }
    T PopFirst() {
        T element = std::move(First());
        this->pop_front();
        return element;
    }
    T PopLast() {
        T element = std::move(Last());
        this->pop_back();
        return element;
    }

private:
    CircularList& NotEmpty() {
        if (this->empty()) throw IndexOutOfRangeException("The list is empty.");
        return *this;
    }
};

// Appends the corners, clockwise from the smallest X, to an empty list. With sortInPlace the points are left in the
// order of X and Y. Throws an IndexOutOfRangeException when there are no points.
void ComputeConvexHull(std::vector<Vector2>& points, CircularList<Vector2>& resultBuffer, bool sortInPlace);

constexpr Vector2 Sub(Vector2 a, Vector2 b) { return a - b; }
constexpr float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

}
