import { Color, FontStyle } from './index';

test('x', () => {
  expect([Color.BLACK(5), FontStyle]).toMatchInlineSnapshot(`
[
  "rgba(0,0,0,0.05)",
  {
    "CAPS_BIG": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 12,
      "letterSpacing": 0.5,
      "lineHeight": 14,
    },
    "CAPS_SMALL": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 10,
      "letterSpacing": 0.45,
      "lineHeight": 12,
    },
    "CARD_TAG_FAT": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 16,
      "letterSpacing": -0.35,
      "lineHeight": 20,
    },
    "CARD_TAG_MICRO": {
      "fontFamily": "Inter-Medium",
      "fontSize": 10,
      "letterSpacing": 0,
      "lineHeight": 12,
    },
    "CARD_TAG_THIN": {
      "fontFamily": "Inter-Medium",
      "fontSize": 16,
      "letterSpacing": -0.65,
      "lineHeight": 20,
    },
    "CARD_TITLE_BIG": {
      "fontFamily": "Inter-Bold",
      "fontSize": 23,
      "letterSpacing": -0.9,
      "lineHeight": 29,
    },
    "CARD_TITLE_NORMAL": {
      "fontFamily": "Inter-Bold",
      "fontSize": 17,
      "letterSpacing": -0.3,
      "lineHeight": 20,
    },
    "CARD_TITLE_SMALL": {
      "fontFamily": "Inter-Bold",
      "fontSize": 10,
      "letterSpacing": -0.22,
      "lineHeight": 12,
    },
    "ID_TITLE": {},
    "MINICARD_SUBTITLE": {
      "fontFamily": "Inter-Medium",
      "fontSize": 12,
      "letterSpacing": -0.25,
      "lineHeight": 16,
    },
    "PION_TITLE": {
      "fontFamily": "Inter-Regular",
      "fontSize": 13,
      "letterSpacing": -0.31,
      "lineHeight": 16,
    },
    "PION_TITLE_FAT": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 13,
      "letterSpacing": 0.12,
      "lineHeight": 16,
    },
    "TEXT_BIG": {
      "fontFamily": "Inter-Regular",
      "fontSize": 17,
      "letterSpacing": -0.41,
      "lineHeight": 22,
    },
    "TEXT_NORMAL": {
      "fontFamily": "Inter-Regular",
      "fontSize": 15,
      "letterSpacing": -0.24,
      "lineHeight": 18,
    },
    "TEXT_SMALL": {
      "fontFamily": "Inter-Regular",
      "fontSize": 12,
      "lineHeight": 16,
    },
    "TEXT_TINY": {
      "fontFamily": "Inter-Regular",
      "fontSize": 8,
      "lineHeight": 9,
    },
    "TITLE_BIG": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 28,
      "letterSpacing": -0.9,
      "lineHeight": 34,
    },
    "TITLE_ENORMOUS": {
      "fontFamily": "Inter-Bold",
      "fontSize": 50,
      "letterSpacing": -1.15,
      "lineHeight": 60,
    },
    "TITLE_HUGE": {
      "fontFamily": "Inter-Bold",
      "fontSize": 34,
      "letterSpacing": -0.82,
      "lineHeight": 41,
    },
    "TITLE_MEDIUM": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 23,
      "letterSpacing": -1,
      "lineHeight": 29,
    },
    "TITLE_MICRO": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 12,
      "letterSpacing": -0.1,
      "lineHeight": 16,
    },
    "TITLE_NORMAL": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 19,
      "letterSpacing": -0.3,
      "lineHeight": 24,
    },
    "TITLE_SMALL": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 17,
      "letterSpacing": -0.2,
      "lineHeight": 24,
    },
    "TITLE_TINY": {
      "fontFamily": "Inter-SemiBold",
      "fontSize": 15,
      "letterSpacing": -0.1,
      "lineHeight": 20,
    },
  },
]
`);
});
