/*
 * Builds, takes apart, multiplies and inverts 4x4 matrices that are stored column after column,
 * with the translation in the last column. Vectors stand to the right of the matrix. Translate,
 * Rotate and Scale are special cases of TRS, which LossyScale, Rotation and Position take apart
 * again. Determinant and Inverse share the products that Minors works out once.
 */
#include "Engine/Core/Rotation.h"

namespace Nimb::Engine {

Matrix4x4 Matrix4x4::Translate(Vector3 position) { return TRS(position, Quaternion::Identity, Vector3::One); }
Matrix4x4 Matrix4x4::Rotate(Quaternion rotation) { return TRS(Vector3::Zero, rotation, Vector3::One); }
Matrix4x4 Matrix4x4::Scale(Vector3 scale) { return TRS(Vector3::Zero, Quaternion::Identity, scale); }

// Scales first, then rotates, then moves. Each of the first three columns is a rotated axis times
// its scale, which holds only for a quaternion of length one. For a quarter turn about Z, z and w
// are about 0.707, so zz and wz are 1 and the first column is (0, 1, 0): X turns into Y.
Matrix4x4 Matrix4x4::TRS(Vector3 position, Quaternion q, Vector3 scale) {
    const float xx = q.x * q.x * 2, yy = q.y * q.y * 2, zz = q.z * q.z * 2;
    const float xy = q.x * q.y * 2, xz = q.x * q.z * 2, yz = q.y * q.z * 2;
    const float wx = q.w * q.x * 2, wy = q.w * q.y * 2, wz = q.w * q.z * 2;
    return {{(1 - yy - zz) * scale.x, (xy + wz) * scale.x, (xz - wy) * scale.x, 0,  //
             (xy - wz) * scale.y, (1 - xx - zz) * scale.y, (yz + wx) * scale.y, 0,  //
             (xz + wy) * scale.z, (yz - wx) * scale.z, (1 - xx - yy) * scale.z, 0,  //
             position.x, position.y, position.z, 1}};
}

// The angle is the vertical one, in degrees. The view looks along negative Z, and depth ends up
// between -1 and 1 after the division by w. With near 1 and far 3 the third row holds -2 and -3: z
// = -1 gives -1 / 1 = -1, and z = -3 gives 3 / 3 = 1.
Matrix4x4 Matrix4x4::Perspective(float fieldOfView, float aspect, float near, float far) {
    const float cotangent = 1 / std::tan(fieldOfView * DegreesToRadians / 2);
    Matrix4x4 matrix;
    matrix(0, 0) = cotangent / aspect;
    matrix(1, 1) = cotangent;
    matrix(2, 2) = -(far + near) / (far - near);
    matrix(2, 3) = -2 * far * near / (far - near);
    matrix(3, 2) = -1;
    return matrix;
}

// Maps each range to -1 to 1 without perspective, as w stays 1. With left 0 and right 10 the
// factor is 0.2 and the offset -1, so 0 goes to -1 and 10 to 1.
Matrix4x4 Matrix4x4::Orthographic(float left, float right, float bottom, float top, float near, float far) {
    Matrix4x4 matrix = Identity;
    matrix(0, 0) = 2 / (right - left);
    matrix(1, 1) = 2 / (top - bottom);
    matrix(2, 2) = -2 / (far - near);
    matrix(0, 3) = -(right + left) / (right - left);
    matrix(1, 3) = -(top + bottom) / (top - bottom);
    matrix(2, 3) = -(far + near) / (far - near);
    return matrix;
}

Vector4 Matrix4x4::Column(int index) const {
    return {(*this)(0, index), (*this)(1, index), (*this)(2, index), (*this)(3, index)};
}

Vector4 Matrix4x4::Row(int index) const {
    return {(*this)(index, 0), (*this)(index, 1), (*this)(index, 2), (*this)(index, 3)};
}

Vector3 Matrix4x4::Position() const { return {values[12], values[13], values[14]}; }

Vector3 Matrix4x4::LossyScale() const {
    const auto length = [this](int column) {
        return Vector3{(*this)(0, column), (*this)(1, column), (*this)(2, column)}.Length();
    };
    // A mirrored matrix cannot be told apart by axis, so the mirroring goes to X.
    return {Determinant() < 0 ? -length(0) : length(0), length(1), length(2)};
}

Quaternion Matrix4x4::Rotation() const {
    const Vector3 scale = LossyScale();
    const auto cell = [&](int row, int column) {
        const float size = column == 0 ? scale.x : column == 1 ? scale.y : scale.z;
        // An axis scaled to zero has lost its direction, so the unrotated axis stands in for it
        // instead of a division by zero.
        return size == 0 ? (row == column ? 1.0f : 0.0f) : (*this)(row, column) / size;
    };
    const float trace = cell(0, 0) + cell(1, 1) + cell(2, 2);
    // Divides by the largest component, which is the one that is surely not near zero.
    if (trace > 0) {
        // For a pure rotation the trace is 4ww - 1, so s is 4w. The identity has trace 3, which
        // gives s = 4 and w = 1.
        const float s = std::sqrt(trace + 1) * 2;
        return {(cell(2, 1) - cell(1, 2)) / s, (cell(0, 2) - cell(2, 0)) / s, (cell(1, 0) - cell(0, 1)) / s, s / 4};
    }
    // Here w is small, and the largest diagonal cell shows which of x, y and z is largest. A half
    // turn about X has the diagonal 1, -1, -1, so s = 4 and x = 1.
    if (cell(0, 0) > cell(1, 1) && cell(0, 0) > cell(2, 2)) {
        const float s = std::sqrt(1 + cell(0, 0) - cell(1, 1) - cell(2, 2)) * 2;
        return {s / 4, (cell(0, 1) + cell(1, 0)) / s, (cell(0, 2) + cell(2, 0)) / s, (cell(2, 1) - cell(1, 2)) / s};
    }
    if (cell(1, 1) > cell(2, 2)) {
        const float s = std::sqrt(1 + cell(1, 1) - cell(0, 0) - cell(2, 2)) * 2;
        return {(cell(0, 1) + cell(1, 0)) / s, s / 4, (cell(1, 2) + cell(2, 1)) / s, (cell(0, 2) - cell(2, 0)) / s};
    }
    const float s = std::sqrt(1 + cell(2, 2) - cell(0, 0) - cell(1, 1)) * 2;
    return {(cell(0, 2) + cell(2, 0)) / s, (cell(1, 2) + cell(2, 1)) / s, s / 4, (cell(1, 0) - cell(0, 1)) / s};
}

// The product applies m first and this matrix second, so the order of the factors matters.
Matrix4x4 Matrix4x4::operator*(const Matrix4x4& m) const {
    Matrix4x4 result;
    for (int column = 0; column < 4; ++column) {
        for (int row = 0; row < 4; ++row) {
            float sum = 0;
            for (int i = 0; i < 4; ++i) sum += (*this)(row, i) * m(i, column);
            result(row, column) = sum;
        }
    }
    return result;
}

Vector4 Matrix4x4::operator*(Vector4 v) const {
    return Column(0) * v.x + Column(1) * v.y + Column(2) * v.z + Column(3) * v.w;
}

Vector3 Matrix4x4::MultiplyPoint(Vector3 point) const {
    const Vector4 v = *this * Vector4{point.x, point.y, point.z, 1};
    // The division brings a perspective result back to a point. With a bottom row of 0, 0, 0, 1, w
    // is 1 and nothing changes.
    return Vector3{v.x, v.y, v.z} / v.w;
}

// Skips the division by w, so it matches MultiplyPoint only for matrices whose bottom row is 0, 0,
// 0, 1, as TRS makes them.
Vector3 Matrix4x4::MultiplyPoint3x4(Vector3 point) const { return MultiplyVector(point) + Position(); }

Vector3 Matrix4x4::MultiplyVector(Vector3 direction) const {
    // A w of 0 drops the translation, as directions have no place.
    const Vector4 v = *this * Vector4{direction.x, direction.y, direction.z, 0};
    return {v.x, v.y, v.z};
}

namespace {

// The six products of two rows each, from which determinant and inverse follow.
struct Minors {
    explicit Minors(const Matrix4x4& m) {
        // Pairs of columns, for rows 0 and 1 in upper and rows 2 and 3 in lower. Entries i and 5 -
        // i use opposite columns, so Determinant multiplies just those; Inverse relies on this
        // order too.
        constexpr int pairs[6][2] = {{0, 1}, {0, 2}, {0, 3}, {1, 2}, {1, 3}, {2, 3}};
        for (int i = 0; i < 6; ++i) {
            const auto [a, b] = pairs[i];
            upper[i] = m(0, a) * m(1, b) - m(0, b) * m(1, a);
            lower[i] = m(2, a) * m(3, b) - m(2, b) * m(3, a);
        }
    }
    float Determinant() const {
        return upper[0] * lower[5] - upper[1] * lower[4] + upper[2] * lower[3] + upper[3] * lower[2] -
               upper[4] * lower[1] + upper[5] * lower[0];
    }
    float upper[6];
    float lower[6];
};

}

float Matrix4x4::Determinant() const { return Minors(*this).Determinant(); }

Matrix4x4 Matrix4x4::Inverse() const {
    const Minors minors(*this);
    const float determinant = minors.Determinant();
    // No inverse exists here, so a default matrix comes back instead of a division by zero.
    if (determinant == 0) return {};
    const auto& s = minors.upper;
    const auto& c = minors.lower;
    const auto& m = *this;
    Matrix4x4 r;
    // Each cell is the signed 3x3 determinant left without the mirrored row and column. For r(0,
    // 0) these are row 0 and column 0, leaving row 1 times the products of rows 2 and 3. The first
    // two columns of the result use the lower products, the last two the upper ones.
    r(0, 0) = m(1, 1) * c[5] - m(1, 2) * c[4] + m(1, 3) * c[3];
    r(0, 1) = -m(0, 1) * c[5] + m(0, 2) * c[4] - m(0, 3) * c[3];
    r(0, 2) = m(3, 1) * s[5] - m(3, 2) * s[4] + m(3, 3) * s[3];
    r(0, 3) = -m(2, 1) * s[5] + m(2, 2) * s[4] - m(2, 3) * s[3];
    r(1, 0) = -m(1, 0) * c[5] + m(1, 2) * c[2] - m(1, 3) * c[1];
    r(1, 1) = m(0, 0) * c[5] - m(0, 2) * c[2] + m(0, 3) * c[1];
    r(1, 2) = -m(3, 0) * s[5] + m(3, 2) * s[2] - m(3, 3) * s[1];
    r(1, 3) = m(2, 0) * s[5] - m(2, 2) * s[2] + m(2, 3) * s[1];
    r(2, 0) = m(1, 0) * c[4] - m(1, 1) * c[2] + m(1, 3) * c[0];
    r(2, 1) = -m(0, 0) * c[4] + m(0, 1) * c[2] - m(0, 3) * c[0];
    r(2, 2) = m(3, 0) * s[4] - m(3, 1) * s[2] + m(3, 3) * s[0];
    r(2, 3) = -m(2, 0) * s[4] + m(2, 1) * s[2] - m(2, 3) * s[0];
    r(3, 0) = -m(1, 0) * c[3] + m(1, 1) * c[1] - m(1, 2) * c[0];
    r(3, 1) = m(0, 0) * c[3] - m(0, 1) * c[1] + m(0, 2) * c[0];
    r(3, 2) = -m(3, 0) * s[3] + m(3, 1) * s[1] - m(3, 2) * s[0];
    r(3, 3) = m(2, 0) * s[3] - m(2, 1) * s[1] + m(2, 2) * s[0];
    for (float& value : r.values) value /= determinant;
    return r;
}

}
