/**
 * What the restaurants cook. One dish takes two lines:
 *   name | kind, ounces, price, marks | dietary marks | allergens | picture: dish, two ingredients, tone | score, ratings
 *   description
 * Marks: hot (spicy), new, room (served at room temperature), limits (same-day ordering only while it lasts),
 * plain (an allergen-free box).
 */
export const menuCards = `
# 21 Saffron & Smoke | Indian | Slow curries and charcoal breads from a family kitchen.
Coconut Chickpea Curry with Jasmine Rice | entree 14oz $12.50 hot | VG DF GF NF | Coconut, Mustard | 🍛 🥥 🌶️ apricot | 92 128
Chickpeas simmered with coconut milk, tomato and toasted mustard seed, over fragrant jasmine rice.
Charcoal Chicken Tikka Bowl | entree 15oz $13.75 hot | GF NF EF HA | Milk | 🍗 🌶️ 🍋 butter | 91
Yogurt-marinated chicken from the tandoor, saffron rice, pickled onion and mint chutney.
Spinach & Paneer with Cumin Rice | entree 14oz $12.75 | GF NF EF | Milk | 🥘 🥬 🧄 sage | 88
Soft paneer in a silky spinach sauce with garlic and a squeeze of lemon.
Smoked Lamb Rogan Josh | entree 15oz $14.50 hot | GF DF NF HA | Mustard | 🍲 🧅 🌶️ blush | 90
Tender lamb, Kashmiri chilli and cardamom, slowly braised over oak embers.
Red Lentil Dal with Charred Tomato | entree 13oz $11.25 | VG DF GF NF | Mustard | 🍲 🍅 🫚 sand | 86
Creamy lentils finished with ginger, curry leaf and blistered tomatoes.
Garlic Butter Naan | side 4oz $3.25 | NF EF | Milk, Wheat | 🫓 🧄 🧈 butter | 93
Two pieces of pillowy naan, brushed with garlic butter as they leave the oven.
Potato & Pea Samosas | side 5oz $4.75 | VG DF NF | Wheat | 🥟 🥔 🫛 sage | 89
Three crisp parcels with warm spices and a tamarind dip.
Mango Cardamom Rice Pudding | side 5oz $4.50 room | GF NF EF | Milk | 🍮 🥭 🌰 lagoon | 84
Chilled rice pudding with ripe mango and a whisper of cardamom.

# 22 Little Lantern | Japanese | Noodles, bento and small plates from a tiny corner shop.
Miso Mushroom Ramen | entree 16oz $13.00 | VG DF | Soy, Wheat | 🍜 🥬 🌶️ sand | 94 301
Springy noodles in a deep mushroom and white miso broth, with greens and chilli oil.
Shrimp Tempura Bento | entree 15oz $14.00 | PE DF NF | Egg, Shellfish, Soy, Wheat | 🍱 🥦 🍤 lagoon | 86 97
Crisp shrimp, seasoned rice, greens and pickles in one well-packed box.
Salmon & Avocado Maki Set | entree 11oz $14.25 room | PE DF NF | Fish, Sesame, Soy | 🍣 🥑 🥒 sage | 90
Ten hand-rolled pieces with salmon, avocado and cucumber.
Chicken Katsu with Ginger Slaw | entree 15oz $13.25 | DF NF | Egg, Soy, Wheat | 🍛 🥕 🫚 butter | 89
Golden panko chicken, mild curry sauce and a bright, crunchy slaw.
Teriyaki Tofu Rice Bowl | entree 13oz $11.75 | VG DF NF | Sesame, Soy, Wheat | 🍚 🥦 🥕 apricot | 83
Glazed tofu, edamame and sesame greens over short-grain rice.
Pork & Chive Gyoza, Seared | side 5oz $5.25 | DF NF EF | Soy, Wheat | 🥟 🧅 🫚 blush | 91
Six dumplings, steamed, then seared until the base is crisp.
Salmon Onigiri | side 4oz $3.95 room | PE DF NF EF | Fish, Soy | 🍙 🐟 🥒 lagoon | 85
A rice parcel with flaked salmon, wrapped in toasted nori.
Sesame Edamame | side 4oz $3.75 | VG DF GF NF | Sesame, Soy | 🫛 🧂 🍋 sand | 82
Steamed in the pod, with sea salt and toasted sesame.

# 23 Marigold Kitchen | Levantine | Sunny plates with herbs, lemon and warm bread.
Charred Halloumi Pita with Herb Yogurt | entree 13oz $11.50 | NF EF PF SF | Milk, Wheat | 🥙 🍅 🌿 butter | 88 64
Grilled halloumi, crisp lettuce and tomato in a warm pita, with a cool herb yogurt.
Falafel Plate with Green Tahini | entree 14oz $11.75 | VG DF NF HA | Sesame, Wheat | 🧆 🥒 🍋 sage | 90
Herb-packed falafel, chopped salad, pickled turnip and tahini.
Sumac Chicken with Lemon Potatoes | entree 15oz $13.25 | GF DF NF HA | Mustard | 🍗 🍋 🥔 sand | 89
Roast chicken thigh with sumac and onion on crisp lemon potatoes.
Baked Eggplant with Warm Chickpeas | entree 14oz $12.00 | VG DF GF NF | Sesame | 🍲 🍆 🍅 apricot | 85
Soft eggplant, tomato and chickpeas under a spoonful of tahini.
Lamb Kofta with Pistachio Rice | entree 15oz $14.75 | GF DF HA | Tree Nuts | 🥘 🧅 🌿 blush | 87
Two spiced kofta skewers on buttery rice with pistachio and parsley.
Hummus & Warm Flatbread | side 6oz $4.95 | VG DF NF | Sesame, Wheat | 🫓 🫒 🍋 lagoon | 92
Whipped hummus with olive oil and za'atar bread for dipping.
Tabbouleh with Pomegranate | side 5oz $4.25 room | VG DF NF | Wheat | 🥗 🍅 🌿 butter | 81
Parsley, mint and bulgur with lemon and ruby seeds.

# 24 Casa Tamarindo | Mexican | Tortillas pressed every morning, salsas ground by hand.
Roasted Corn & Black Bean Tacos | entree 12oz $12.00 hot | VG DF NF EF HA | Corn | 🌮 🥑 🌽 blush | 91 212
Three soft corn tortillas with charred corn, black beans, avocado and salsa roja.
Saffron Vegetable Paella | entree 15oz $13.50 | VG DF GF NF HA | Celery | 🥘 🍋 🌿 butter | 90 143
Bomba rice cooked in a wide pan with artichoke, peppers and saffron.
Chicken Tinga Burrito | entree 16oz $12.75 hot | NF EF HA | Milk, Wheat | 🌯 🫘 🌶️ sage | 88
Smoky chipotle chicken, rice, beans and a little queso in a grilled tortilla.
Slow Pork Carnitas Bowl | entree 15oz $13.25 | GF DF NF | Corn | 🍚 🥑 🌶️ lagoon | 92
Crisp-edged pork with citrus rice, pickled onion and tomatillo salsa.
Sweet Potato & Poblano Tamales | entree 12oz $11.25 plain | VG DF GF NF | Corn | 🫔 🍠 🫑 apricot | 84
Two steamed tamales with roasted poblano and a mild mole.
Chips & Charred Salsa | side 4oz $3.95 | VG DF GF NF | Corn | 🍟 🍅 🌶️ sand | 87
Warm tortilla chips with salsa from the grill.
Street Corn Cup | side 5oz $4.50 | GF NF | Corn, Egg, Milk | 🌽 🧀 🍋 lagoon | 93
Charred kernels, lime, chilli and crumbled cotija.

# 25 Green Fig | Californian | Farm vegetables, grains and a very good oven.
Radish & Sweetcorn Garden Salad | entree 11oz $10.50 room new | VG DF GF NF EF HA KO SF PF | Mustard | 🥗 🌽 🍅 sage | 89
Crunchy radish, sweetcorn and soft herbs with a mustard and honeyed-lemon dressing.
Grilled Chicken & Farro Bowl | entree 14oz $12.95 | DF NF EF | Mustard, Wheat | 🍗 🥬 🍋 apricot | 88
Lemon chicken over nutty farro, shaved fennel and roasted carrots.
Avocado Toast with Soft Egg | entree 10oz $10.75 | NF SF | Egg, Wheat | 🥪 🥑 🥚 sand | 86
Thick sourdough, smashed avocado, a soft egg and chilli flakes.
Miso Salmon with Greens | entree 13oz $15.25 | PE DF GF NF | Fish, Soy | 🍱 🐟 🥦 butter | 92
Glazed salmon fillet with broccoli, sesame greens and brown rice.
Turkey, Bacon & Basil Club | entree 12oz $11.95 room | NF | Egg, Milk, Wheat | 🥪 🥓 🍅 lagoon | 83
Roast turkey, crisp bacon, tomato and basil mayonnaise on sourdough.
Sea Salt Chocolate Cookie | side 3oz $4.25 room | NF SF | Egg, Milk, Wheat | 🍪 🍫 🍓 sand | 95
Crisp at the edge, soft in the middle, with dark chocolate and flaky salt.
Summer Berry Cup | side 5oz $4.50 room | VG DF GF NF | | 🍓 🫐 🍋 lagoon | 88
Strawberries and blueberries with a little mint.
Roasted Carrot Hummus | side 5oz $4.25 room | VG DF GF NF | Sesame | 🥕 🌿 🫒 sage | 80
Sweet carrots blended with chickpeas, served with seeded crackers.

# 26 Ember & Oak | American | Wood fire, long hours and honest sides.
Smoky Three-Bean Chili | entree 14oz $11.50 hot | VG DF GF NF | Celery | 🍲 🫘 🫑 blush | 87
Three kinds of beans, fire-roasted peppers and cocoa, simmered since morning.
Oak-Grilled Steak & Potatoes | entree 15oz $16.50 | GF NF EF | Milk | 🥩 🥔 🌿 sage | 93
Sliced flat iron steak, smashed potatoes and herb butter.
Smashed Burger with Pickles | entree 13oz $12.95 | NF | Egg, Milk, Mustard, Wheat | 🍔 🥒 🧅 butter | 90
Two thin, crisp-edged patties, American cheese and house pickles.
Buttermilk Fried Chicken Plate | entree 15oz $13.75 | NF | Egg, Milk, Wheat | 🍗 🌽 🍯 lagoon | 91
Crunchy chicken with hot honey and buttered corn.
Maple Squash & Wild Rice | entree 13oz $11.75 | VG DF GF | Tree Nuts | 🍠 🌰 🌿 apricot | 82
Roasted squash with wild rice, pecans and maple vinaigrette.
Skillet Mac & Cheese | side 6oz $5.50 | NF | Milk, Wheat | 🍝 🧀 🧈 sand | 94
Four cheeses and a toasted crumb, baked until it bubbles.
Hand-Cut Fries | side 5oz $3.95 | VG DF GF NF | | 🍟 🥔 🧂 butter | 90
Twice fried, with sea salt and smoked paprika.

# 27 Basil & Barrel | Italian | Fresh pasta and slow tomato sauce.
Rigatoni al Pomodoro | entree 14oz $11.95 | NF EF | Milk, Wheat | 🍝 🍅 🌿 sage | 90
San Marzano tomatoes, basil and a snowfall of parmesan.
Wild Mushroom Risotto | entree 14oz $13.25 | GF NF EF | Celery, Milk | 🍚 🌿 🧄 sand | 89
Carnaroli rice stirred slowly with mushrooms and thyme.
Margherita Flatbread | entree 12oz $11.50 | NF EF | Milk, Wheat | 🍕 🍅 🧀 butter | 88
Blistered dough, fresh mozzarella and torn basil.
Chicken Piccata with Broccolini | entree 14oz $13.75 | NF EF | Milk, Wheat | 🍗 🍋 🥦 lagoon | 87
Pan-seared chicken in a bright lemon and caper sauce.
Braised Beef Lasagna | entree 15oz $13.95 | NF | Celery, Egg, Milk, Wheat | 🥧 🍅 🧀 blush | 92
Eight thin layers of pasta, slow-cooked beef and béchamel.
Rosemary Focaccia | side 4oz $3.50 room | VG DF NF | Wheat | 🍞 🌿 🫒 apricot | 91
Airy, golden and generous with the olive oil.
Vanilla Panna Cotta | side 4oz $4.95 room | GF NF EF | Milk | 🍮 🍓 🫐 lagoon | 89
Just set, with macerated strawberries.

# 28 Lucky Ladle | Thai | Wok-fired, balanced, never shy.
Pad Thai with Tofu | entree 14oz $12.25 | DF | Egg, Peanut, Soy | 🍜 🥜 🍋 apricot | 91
Rice noodles, tamarind, crisp tofu and crushed peanuts.
Green Curry with Thai Basil | entree 14oz $12.75 hot | GF DF NF | Coconut, Fish | 🍛 🥥 🫑 sage | 90
Chicken, bamboo and long beans in a fragrant coconut curry.
Holy Basil Beef & Rice | entree 14oz $13.25 hot limits | DF NF | Fish, Soy | 🥡 🌶️ 🌿 blush | 92
Minced beef from a very hot wok, with garlic, chilli and basil.
Pineapple Fried Rice | entree 13oz $11.95 | DF GF | Egg, Soy, Tree Nuts | 🍚 🍍 🥕 lagoon | 86
Jasmine rice with pineapple, cashew and a little curry powder.
Lemongrass Shrimp Noodles | entree 13oz $13.95 | PE DF GF NF | Fish, Shellfish | 🍜 🍤 🍋 sand | 88
Cool rice noodles, grilled shrimp and plenty of herbs.
Crisp Vegetable Spring Rolls | side 4oz $4.50 | VG DF NF | Soy, Wheat | 🌯 🥕 🥬 butter | 87
Three rolls with glass noodles and sweet chilli sauce.
Thai Iced Tea | side 12oz $3.95 room | GF NF EF | Milk | 🧋 🍋 🥥 apricot | 90
Strong spiced tea over ice with condensed milk.

# 29 Blue Heron Poke | Hawaiian | Bright bowls from the Pacific.
Classic Ahi Poke Bowl | entree 13oz $15.50 room | PE DF NF | Fish, Sesame, Soy | 🍣 🥒 🥑 lagoon | 93
Soy and sesame tuna, cucumber, seaweed and warm rice.
Spicy Salmon Crunch Bowl | entree 13oz $15.25 room hot | PE DF NF | Egg, Fish, Soy, Wheat | 🍱 🌶️ 🥑 blush | 91
Salmon in chilli mayonnaise with crisp onions and mango.
Huli Huli Chicken Plate | entree 15oz $13.50 | DF NF | Soy, Wheat | 🍗 🍍 🫚 apricot | 89
Char-grilled chicken in pineapple glaze, with rice and slaw.
Tofu & Mango Bowl | entree 12oz $12.50 room new | VG DF NF | Sesame, Soy | 🥗 🥭 🥑 sage | 85
Marinated tofu, ripe mango, edamame and pickled ginger.
Coconut Shrimp Plate | entree 13oz $14.50 | PE NF DF | Coconut, Egg, Shellfish, Wheat | 🍤 🥥 🍋 butter | 88
Golden shrimp in a coconut crust with lime dip.
Macadamia Banana Bread | side 4oz $4.25 room | | Egg, Milk, Tree Nuts, Wheat | 🍞 🍌 🌰 sand | 90
A thick slice, warm from the pan.

# 30 Morning Press | Bakery | Early ovens, good coffee.
Lemon Ricotta Pancakes | entree 11oz $10.25 | NF | Egg, Milk, Wheat | 🥞 🍋 🫐 lagoon | 93
Three light pancakes with blueberries and maple syrup.
Bacon & Egg Brioche | entree 9oz $9.75 | NF | Egg, Milk, Wheat | 🥯 🥓 🥚 blush | 91
Soft scrambled egg, crisp bacon and cheddar.
Shakshuka with Feta | entree 13oz $10.95 | GF NF | Egg, Milk | 🍳 🍅 🌿 sage | 90
Eggs baked in peppered tomato sauce, with feta and parsley.
Overnight Oats with Berries | entree 10oz $7.95 room | VG DF NF | Wheat | 🫐 🍓 🌰 butter | 84
Creamy oats with chia, strawberries and toasted seeds.
Butter Croissant | side 3oz $3.75 room | NF SF | Egg, Milk, Wheat | 🥐 🧈 🍓 apricot | 94
Eighty-one layers, baked before you woke up.
Cinnamon Waffle | side 5oz $4.95 | NF | Egg, Milk, Wheat | 🧇 🍯 🍌 sand | 88
Crisp outside, with honey and banana.
Seasonal Fruit Plate | side 6oz $4.50 room | VG DF GF NF | | 🍓 🍍 🍇 lagoon | 86
Whatever the market liked best this morning.
`;
