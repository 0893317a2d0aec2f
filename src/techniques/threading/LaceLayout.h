#pragma once
// Where pieces of given widths lie on a lace, and whether they fit: the arithmetic alone. A lace makes one whenever it
// needs to know. Places are ratios of the curve's length; lengths are units of the world.

#include <optional>
#include <span>

struct LaceLayout {
    // Which end of the usable range the pieces are pushed to; MIDDLE is the middle of the whole curve.
    enum class eAlignment { LEFT_OR_TOP = 0, MIDDLE = 1, RIGHT_OR_BOTTOM = 2 };
    static constexpr float Tolerance = 0.00001f;

    eAlignment alignment = eAlignment::MIDDLE;
    float minRatio = 0.0f, maxRatio = 1.0f;
    float length = 1.0f;
    std::span<const float> widths;
    std::optional<size_t> spacer; // the piece that is held in the middle of a MIDDLE lace

    float GetRatio(size_t index) const; // of its middle
    // With so much more room beside it.
    bool IsExceedingLeft(size_t index, float extra) const;
    bool IsExceedingRight(size_t index, float extra) const;
    // An empty lace has room for anything.
    bool HasRoomOnTheLeft(float room) const { return widths.empty() || !IsExceedingLeft(0, room); }
    bool HasRoomOnTheRight(float room) const { return widths.empty() || !IsExceedingRight(widths.size() - 1, room); }
    bool IsFull(float room) const;
    // The first piece whose middle lies in the second half of the row; 0 without pieces.
    size_t FindMiddle() const;

private:
    float GetRowLength(size_t count) const;
    float GetPosition(size_t index) const { return GetRowLength(index) + widths[index] / 2.0f; }
};
